#include "features/picnic/PicnicLook.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/PicnicEventTypeHolder.h"

static const SpriteDirectory& sprites() { return *SpriteDirectory::Instance(); }

int PicnicLook::Skin() {
    Ref<PicnicEventType> type = UserDataManager::GetPicnicEventType();
    return type ? type->skin_id : 1;
}
Ref<Sprite> PicnicLook::Background() { return sprites().GetGroupSprite(SpriteGroupType::PICNIC_BG, Skin()); }
Ref<Sprite> PicnicLook::Point() { return sprites().GetGroupSprite(SpriteGroupType::PICNIC_POINT, Skin()); }
Ref<Sprite> PicnicLook::Guest(int charaId, bool isServed) {
    return sprites().GetGroupSprite(SpriteGroupType::PICNIC_CHARA, charaId,
                                    // pictures of kind a show a guest who waits, b one who was served
                                    (isServed ? "_b_" : "_a_") + std::to_string(Skin()));
}
