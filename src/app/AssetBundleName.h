#pragma once

// The archives of pictures and sounds that the game downloads; INTERNAL comes with the app. A bundle's file
// is named after its constant here, in small letters.
enum class AssetBundleName : int {
    INVALID = -1,
    CARD,
    DECO,
    INTERNAL,
    PROFILE_ICON,
    PICNIC,
    DOCK,
    LOGIN_BONUS,
    CHARA_TALK,
    CHARA,
    SHOP,
    ITEM,
    SECRET_GARDEN,
    _TEST
};
