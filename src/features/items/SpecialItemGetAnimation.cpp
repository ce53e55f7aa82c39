#include "features/items/SpecialItemGetAnimation.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"
#include "ui/rewards/PrizeInLight.h"

static PresentType presentOf(SpriteGroupType type) {
    switch (type) {
        case SpriteGroupType::ITEM: return PresentType::ITEM;
        case SpriteGroupType::CHARA_DRESS_THUMB: return PresentType::DRESS_UP;
        default: return PresentType::NONE;
    }
}
static std::string nameOf(PresentType type, int id) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    switch (type) {
        case PresentType::ITEM: return texts.GetItemName(id);
        case PresentType::DRESS_UP: return texts.GetDressUpItemName(id, true);
        default: return "";
    }
}

void SpecialItemGetAnimation::Show(SpriteGroupType group, int id, const Action<>& onFinish) {
    PresentType type = presentOf(group);
    auto layer = MoveIconLayer::Instance();
    Action<> fly{layer, [layer, type, id] {
                     if (type == PresentType::NONE) return;
                     layer->MoveIcon({PresentRewards::CreateMoveIconData(type, id, 1, false)});
                 }};
    PopupManager::Instance()
        ->CreatePopup(findTemplate("SpecialItemGetAnimation")->get<PrizeInLight>(), false,
                      PopupManager::LayerType::ANIMATION)
        ->Init(SpriteDirectory::Instance()->GetGroupSprite(group, id), nameOf(type, id), true,
               onFinish ? onFinish : fly);
}
