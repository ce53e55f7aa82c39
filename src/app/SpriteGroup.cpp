#include "app/SpriteGroup.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Fields.h"

NAMES(SpriteGroupType, INVALID, ITEM, DECO, DECO_THUMB, CARD_THUMB, PRESENT_BOX, SHOP_COIN, SHOP_JEWEL,
      FARM_PRODUCTION_BG, FARM_PRODUCTION_BAIT, FARM_PRODUCTION_BOX_BAIT, RARITY_ICON, FARM_BG,
      USER_HELP_IMAGE, STORY, CHARA_ICON, FARM_PRODUCTION_CHARA, CROP, INTERNAL_DECO, INTERNAL_DECO_THUMB,
      PROFILE_ICON, PICNIC_BG, PICNIC_CHARA, PICNIC_ICON_OFF, PICNIC_ICON_ON, PICNIC_POINT, FARM_GROW,
      WELCOME_SHOP_BUTTON, WELCOME_SHOP_POPUP, LOGIN_BONUS_BG, LOGIN_BONUS_TOP, LOGIN_BONUS_RIBBON, ORDER,
      DECO_CATEGORY, ITEM_CATEGORY, INTERNAL_STORY, SECRET_FLOWER, SECRET_FIELD_EMOTION_BALLOON,
      WELCOME_SHOP_LABEL, WELCOME_SHOP_GROUP_TITLE, WELCOME_SHOP_GROUP_WINDOW, SUBSCRIPTION_DESCRIPTION,
      SUBSCRIPTION_LABEL, SUBSCRIPTION_WINDOW, SUBSCRIPTION_BUTTON, LOTTERY_SINGLE_SKIN,
      LOTTERY_LUCKY_BAG_SKIN, DRESS_UP_SHOP_SKIN, CHARA_DRESS_THUMB, LIMITED_DRESS_SHOP, BACKGROUND,
      VIDEO_DECO_LOTTERY, INTERNAL_ITEM)
NAMES(SpriteSingleType, INVALID, COIN, JEWEL, XP, HEART, QUEST, POINT, RECYCLE_POINT, PROD_EVENT_POINT)
FIELDS(SpriteGroupAtlas, lang, nameFormat)
FIELDS(SpriteGroup, type, nameFormat, trimZeroesInFrontOfId, spriteTypeAtlases, exceptionIds)

static constexpr const char* PLACE = "{0}";

std::string SpriteGroup::GetSpriteName(int id) const {
    std::size_t first = nameFormat.find('#'), last = nameFormat.rfind('#');
    if (first == nameFormat.npos) throw Error("the pattern " + nameFormat + " has no place for an id");
    std::string digits = std::to_string(id);
    auto places = std::size_t(std::count(nameFormat.begin(), nameFormat.end(), '#'));
    if (digits.size() < places) digits.insert(0, places - digits.size(), '0');
    if (trimZeroesInFrontOfId) digits.erase(0, digits.find_first_not_of('0'));
    return nameFormat.substr(0, first) + digits + nameFormat.substr(last + 1);
}

const SpriteGroupAtlas* SpriteGroup::FindAtlas(Lang lang) const {
    for (const SpriteGroupAtlas& atlas : spriteTypeAtlases)
        if (atlas.lang == lang) return &atlas;
    return nullptr;
}

Ref<Sprite> SpriteGroup::GetSprite(int id, const std::string& suffix, Lang lang) const {
    if (exceptionIds.has(id)) return nullptr;
    std::string name = GetSpriteName(id) + suffix;
    for (Lang each : {lang, Lang::EN}) {
        const SpriteGroupAtlas* atlas = FindAtlas(each);
        std::string full = atlas ? atlas->nameFormat : PLACE;
        if (std::size_t at = full.find(PLACE); at != full.npos) full.replace(at, 3, name);
        if (Ref<Sprite> found = findSprite(full)) return found;
    }
    return nullptr;
}
