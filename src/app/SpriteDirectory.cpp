#include "app/SpriteDirectory.h"

#include "app/AssetBundleManager.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ProfileIconHolder.h"
#include "core/tables/SecretFlowerHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"

COMPONENT(SpriteDirectory, Component)
FIELDS(SpriteDirectory, spriteGroups)

namespace {

template <class Kind>
std::string nameOf(Kind kind) {
    std::string name;
    for (const EnumName& each : typeOf<Kind>.names)
        if (each.value == int(kind)) name = each.name;
    for (char& letter : name) letter = char(std::tolower(letter));
    return name;
}

// Some pictures come with the app, so that they show before anything is downloaded.
SpriteGroupType adjustGroupTypeIfInternal(SpriteGroupType type, int id) {
    using enum SpriteGroupType;
    if (type == DECO || type == DECO_THUMB) {
        Ref<Deco> deco = DecoHolder::INSTANCE->FindById(id);
        if (!deco || deco->ab != AssetBundleManager::GetAssetBundleName(AssetBundleName::INTERNAL))
            return type;
        return type == DECO ? INTERNAL_DECO : INTERNAL_DECO_THUMB;
    }
    if (type == ITEM || type == INTERNAL_ITEM)
        return isInSetting("in_package_item_image_ids", id) ? INTERNAL_ITEM : ITEM;
    if (type == STORY && isInSetting("tutorial_talk_image_ids", id)) return INTERNAL_STORY;
    return type;
}

int adjustId(SpriteGroupType type, int id) {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    if (type == SpriteGroupType::PROFILE_ICON && !ProfileIconHolder::INSTANCE->FindById(id))
        return settings.FindValueByKey("default_profile_icon");
    if (type == SpriteGroupType::SECRET_FLOWER && id) {
        Ref<SecretFlower> flower = SecretFlowerHolder::INSTANCE->FindById(id);
        if (!flower || flower->IsSeed())
            return settings.FindValueByKey("secret_flower_seed_on_field_sprite_id");
    }
    return id;
}

}  // namespace

void SpriteDirectory::OnCreated() {
    if (!CheckInstanceNull()) return;
    for (const Ref<SpriteGroup>& each : spriteGroups) groups.set(each->type, each);
}

const SpriteGroup& SpriteDirectory::FindGroup(SpriteGroupType type) const {
    if (!groups.has(type)) {
        static const std::string internal = "internal_";
        Ref<SpriteGroup> usual = make<SpriteGroup>();
        std::string kind = nameOf(type);
        usual->type = type;
        usual->nameFormat = (kind.starts_with(internal) ? kind.substr(internal.size()) : kind) + "_#";
        groups.set(type, usual);
    }
    return *groups[type];
}

Ref<Sprite> SpriteDirectory::GetSingleSprite(SpriteSingleType type) const { return findSprite(nameOf(type)); }

Ref<Sprite> SpriteDirectory::GetGroupSprite(SpriteGroupType type, int id) const {
    return GetGroupSprite(type, id, "", UserDataManager::GetLang());
}
Ref<Sprite> SpriteDirectory::GetGroupSprite(SpriteGroupType type, int id, Lang lang) const {
    return GetGroupSprite(type, id, "", lang);
}
Ref<Sprite> SpriteDirectory::GetGroupSprite(SpriteGroupType type, int id, const std::string& suffix) const {
    return GetGroupSprite(type, id, suffix, UserDataManager::GetLang());
}
Ref<Sprite> SpriteDirectory::GetGroupSprite(SpriteGroupType type, int id, const std::string& suffix,
                                            Lang lang) const {
    SpriteGroupType adjusted = adjustGroupTypeIfInternal(type, id);
    return FindGroup(adjusted).GetSprite(adjustId(adjusted, id), suffix, lang);
}

Ref<Sprite> SpriteDirectory::GetPresentSprite(PresentType type, int id) const {
    switch (type) {
        case PresentType::JEWEL_FREE: return GetSingleSprite(SpriteSingleType::JEWEL);
        case PresentType::COIN: return GetSingleSprite(SpriteSingleType::COIN);
        case PresentType::XP: return GetSingleSprite(SpriteSingleType::XP);
        case PresentType::JEWEL_PAID: {
            Ref<Sprite> heap = GetGroupSprite(SpriteGroupType::SHOP_JEWEL, id);
            return heap ? heap : GetSingleSprite(SpriteSingleType::JEWEL);
        }
        case PresentType::RECYCLE_POINT: return GetSingleSprite(SpriteSingleType::RECYCLE_POINT);
        case PresentType::ITEM: return GetGroupSprite(SpriteGroupType::ITEM, id);
        case PresentType::DECO: return GetGroupSprite(SpriteGroupType::DECO_THUMB, id);
        case PresentType::CARD: return GetGroupSprite(SpriteGroupType::CARD_THUMB, id);
        case PresentType::PROFILE_ICON: return GetGroupSprite(SpriteGroupType::PROFILE_ICON, id);
        case PresentType::DRESS_UP: return GetGroupSprite(SpriteGroupType::CHARA_DRESS_THUMB, id);
        case PresentType::PRESENT_BOX: return GetGroupSprite(SpriteGroupType::PRESENT_BOX, id);
        case PresentType::CHARA_TALK: return GetCharaTalkIconSprite();
        case PresentType::MILE:
        case PresentType::NONE: break;
    }
    return nullptr;
}

Ref<Sprite> SpriteDirectory::LoadCardSprite(int id) {
    if (!AssetBundleManager::Instance().IsLoaded(AssetBundleName::CARD)) return nullptr;
    return findSprite("card_" + std::to_string(id));
}

Ref<Sprite> SpriteDirectory::GetCharaTalkIconSprite() { return findSprite("chara_talk_thumb"); }
