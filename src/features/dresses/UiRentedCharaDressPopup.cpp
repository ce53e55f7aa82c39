#include "features/dresses/UiRentedCharaDressPopup.h"

#include "engine/base/Fields.h"
#include "features/dresses/FittingRoom.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiRentedCharaDressPopup, Component)
FIELDS(UiRentedCharaDressPopup, fittingRoom)

void UiRentedCharaDressPopup::Open(int charaDressId) {
    auto popup = PopupManager::Instance()->CreatePopup<UiRentedCharaDressPopup>(true);
    popup->fittingRoom->TryOn(charaDressId);
    auto layer = MoveIconLayer::Instance();
    popup->object.get<UiPopupScript>()->onCloseEvent.add(
        {layer, [layer, charaDressId] {
             layer->MoveIcon(
                 {PresentRewards::CreateMoveIconData(PresentType::DRESS_UP, charaDressId, 1, false)});
         }});
}
