#pragma once

// The archives of pictures and sounds that the game downloads; INTERNAL comes with the app. The file of a
// bundle has the name of its member, in small letters.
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
