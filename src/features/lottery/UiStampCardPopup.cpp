#include "features/lottery/UiStampCardPopup.h"

#include <algorithm>

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/LotteryRules.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/ReceivedOkPopupContent.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiStampCardPopup, Component)
FIELDS(UiStampCardPopup, places, buttons, overlapWholeTouchArea, animationTemplate)
HANDLERS(UiStampCardPopup, OnTouchOverlapWholeTouchArea)

void UiStampCardPopup::Look() {
    PopupManager::Instance()->CreatePopup<UiStampCardPopup>(true)->Init(LotteryRules::GetCurrentStampCount(),
                                                                        0);
}
Handle<UiPopupScript> UiStampCardPopup::popup() const { return object.get<UiPopupScript>(); }

// Only lets the ticket's icon fly: the player has had the ticket since the purchase that filled the card.
static void flyTicket() {
    MoveIconLayer::Instance()->MoveIcon({PresentRewards::CreateMoveIconData(
        PresentType::ITEM, LotteryRules::GetLotteryTicketItemId(), 1, false)});
}

void UiStampCardPopup::Init(int current, int added) {
    for (int i = 0; i < places.size(); ++i) places[i]->find("Stamp")->show(i < current);
    bool isStamped = added > 0 && current < places.size();
    BeBusy(isStamped);
    if (!isStamped) return;
    if (current + added >= places.size()) popup()->onCloseEvent.add(&flyTicket);
    start(ShowStampAnimation(std::min(current + added, places.size())));
}

void UiStampCardPopup::BeBusy(bool on) {
    for (const auto& button : buttons) button->show(!on);
    overlapWholeTouchArea->show(on);
}

Routine UiStampCardPopup::ShowStampAnimation(int count) {
    constexpr float BEFORE = 1, BETWEEN = 0.202f, AFTER = 0.66f;
    Tween waiting = tween().wait(BEFORE);
    co_await until([this, waiting] { return isHurried || !waiting.running(); });
    List<Routine> presses;
    for (int i = 0; i < count; ++i) {
        if (places[i]->find("Stamp")->shown()) continue;
        presses.add(start(Press(i)));
        co_await seconds(BETWEEN);
    }
    co_await until([presses] { return !presses[presses.size() - 1].running(); });
    if (count == places.size()) {
        co_await seconds(AFTER);
        ShowReceivedRewardPopup();
    } else {
        BeBusy(false);
    }
}

Routine UiStampCardPopup::Press(int place) {
    SEManager::Play(SE_TRACK::LOTTERY_STAMP);
    auto stamp = instantiate(animationTemplate, places[place]);
    co_await stamp->play("stamp", 1);
    places[place]->find("Stamp")->show();
    destroy(stamp->object);
}

void UiStampCardPopup::ShowReceivedRewardPopup() {
    auto received = PopupManager::Instance()->CreateReceivedOkPopupContent();
    received->Init(LocalizeHolder::INSTANCE->GetText("popup_lottery_filled_stamp_card"), 1,
                   SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM,
                                                               LotteryRules::GetLotteryTicketItemId()));
    auto dialog = PopupManager::Instance()->CreateOkPopup({this, [this] { popup()->Close(); }});
    dialog->SetContent(received->object);
}
