#include "features/picnic/UiPicnicEventDeliverPopup.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/items/UiItemIcon.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiVideoQuestion.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiPicnicEventDeliverPopup, Component)
FIELDS(UiPicnicEventDeliverPopup, uiItemIcon, uiTextCount, reloadByVideoButton)
HANDLERS(UiPicnicEventDeliverPopup, OnYesButton, OnReloadButton)

void UiPicnicEventDeliverPopup::Init(const Ref<PicnicOrder>& picnicOrder, const Action<>& deliver,
                                     const Action<>& reload) {
    deliverEvent = deliver;
    reloadEvent = reload;
    uiItemIcon->SetItemId(picnicOrder->itemId);
    uiTextCount->SetCountTotal(float(CountDirectory::GetItemCount(picnicOrder->itemId)),
                               picnicOrder->itemAmount);
    reloadByVideoButton->show(UserDataManager::IsRemainingPicnicItemReloadCount());
}

void UiPicnicEventDeliverPopup::Answer(const Action<>& event) {
    object.get<UiPopupScript>()->Close();
    event();
}
void UiPicnicEventDeliverPopup::OnYesButton() { Answer(deliverEvent); }

static bool CanWishElse() {
    return UserDataManager::IsRemainingPicnicItemReloadCount() &&
           UserDataManager::IsPicnicTakingDeliveries(CommonUtil::DeviceTime());
}
void UiPicnicEventDeliverPopup::OnReloadButton() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int most = setting("picnic_slot_reload_max_for_each_round");
    int left = UserDataManager::GetPicnicItemReloadRemainingCount();
    ServicePopups::CreateVideoQuestion(
        "PicnicReloadConfirmPopup", {.video = RewardVideoType::PICNIC_ITEM_RELOAD,
                                     .note = texts.GetText("popup_picnic_reload_note", most),
                                     .remaining = texts.GetText("popup_picnic_reload_remaining_count", left),
                                     .onWatched = {this, [this] { Answer(reloadEvent); }},
                                     .isOffered = &CanWishElse,
                                     .musicAfter = BGM_TRACK::SUB})
        ->from->sprite = uiItemIcon->iconImage->sprite;
}
