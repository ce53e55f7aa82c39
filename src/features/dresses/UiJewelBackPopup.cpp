#include "features/dresses/UiJewelBackPopup.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiJewelBackPopup, Component)
FIELDS(UiJewelBackPopup, dress, numberOfJewelBackText)

// The jewels are the player's since the payment; here they fly to where they are counted.
void UiJewelBackPopup::Open(int charaDressId) {
    int jewels = setting("chara_dress_purchase_rental_jewelback");
    auto popup = PopupManager::Instance()->CreatePopup<UiJewelBackPopup>(true);
    popup->dress->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CHARA_DRESS_THUMB, charaDressId);
    popup->numberOfJewelBackText->text = LocalizeHolder::INSTANCE->GetText("common_number", jewels);
    auto layer = MoveIconLayer::Instance();
    popup->object.get<UiPopupScript>()->onCloseEvent.add(
        {layer, [layer, charaDressId, jewels] {
             layer->MoveIcon(
                 {PresentRewards::CreateMoveIconData(PresentType::JEWEL_FREE, 0, jewels, false),
                  PresentRewards::CreateMoveIconData(PresentType::DRESS_UP, charaDressId, 1, false)});
         }});
}
