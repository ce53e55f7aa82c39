/*
 * Lets the player pick one reward out of a dress present. Open hands over the list of presents,
 * and Show draws one of them as a set of choices. A touched choice goes to Ask, and a confirmed
 * question goes to Receive, which takes the reward from the present in `showingDressPresent`. The
 * ids of displayed presents are kept in memory only, so they are forgotten when the game ends.
 */
#include "features/dresses/UiCharaDressPresentPopup.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/DressData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/base/Set.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/DressPresentChoice.h"
#include "features/items/SpecialItemGetAnimation.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiCharaDressPresentPopup, Component)
FIELDS(UiCharaDressPresentPopup, upperPresentItemsGroup, lowerPresentItemsGroup, showAnotherPresentButton,
       titleText, periodText, choiceTemplate, smallChoiceTemplate)
HANDLERS(UiCharaDressPresentPopup, ShowNextDressPresent)

static Set<int>& displayedAfterAppStartDressPresentIds() {
    static Set<int> ids;
    return ids;
}
bool UiCharaDressPresentPopup::WasShown(const DressPresent& present) {
    return displayedAfterAppStartDressPresentIds().has(present.dressPresentId);
}

void UiCharaDressPresentPopup::Open(const List<Ref<DressPresent>>& presents) {
    auto popup = PopupManager::Instance()->CreatePopup<UiCharaDressPresentPopup>(false);
    popup->dressPresents = presents;
    popup->showAnotherPresentButton->show(presents.size() > 1);
    // Needs at least one present in the list. It also sets `showingDressPresent`, which OnUpdate
    // reads without a check.
    popup->Show(presents[0]);
}

void UiCharaDressPresentPopup::ShowNextDressPresent() {
    // Wraps round at the end: of three presents, the last has index 2, and (2 + 1) % 3 leads back
    // to 0.
    Show(dressPresents[(dressPresents.indexOf(showingDressPresent) + 1) % dressPresents.size()]);
}

// The present may expire while the player is still choosing.
void UiCharaDressPresentPopup::OnUpdate() {
    // The question from Ask may lie above this popup, so it has to go too, or an expired present
    // could still be confirmed there.
    if (!showingDressPresent->CanReceive(CommonUtil::DeviceTime()))
        PopupManager::CloseWithThoseAbove(*object.get<UiPopupScript>());
}

// ---- The present's rewards
// `endTime` is the first moment after the period, so the text names the minute before it.
static std::string periodOf(const DressPresent& present) {
    // The date is formatted as UTC, so the offset is added beforehand: 15:00 UTC reads as 00:00 of
    // the next day in Japan, whatever the time zone of the device.
    auto inJapan = [](std::int64_t moment) {
        return utcDate(moment + CommonUtil::JST_OFFSET).text("M/d HH:mm");
    };
    return LocalizeHolder::INSTANCE->GetText("chara_dress_present_period") + " " +
           inJapan(present.startTime) + " ~ " + inJapan(present.endTime - 1) + " (JST)";
}

void UiCharaDressPresentPopup::Show(const Ref<DressPresent>& present) {
    // The old choices must be gone at once, because AddChoice counts the children of both rows to
    // place and name the new ones.
    for (const auto& row : {upperPresentItemsGroup, lowerPresentItemsGroup})
        while (row->childCount()) destroyNow(row->child(0));
    showingDressPresent = present;
    // A slot whose id isn't in the dress table gives no choice, so a present may offer fewer than
    // four dresses.
    for (int dress : {present->dressId1, present->dressId2, present->dressId3, present->dressId4})
        if (CharaDressHolder::INSTANCE->FindById(dress)) AddChoice({1, dress, PresentType::DRESS_UP});
    if (present->alternativeJewel) AddChoice({present->alternativeJewel, 0, PresentType::JEWEL_FREE});
    // The lower row is filled from the third choice on, and stays hidden when there are two or
    // fewer.
    lowerPresentItemsGroup->show(lowerPresentItemsGroup->childCount() > 0);
    titleText->text = present->GetTitle(GameData::INSTANCE->localSaveData->lang);
    periodText->text = periodOf(*present);
    displayedAfterAppStartDressPresentIds().add(present->dressPresentId);
}

void UiCharaDressPresentPopup::AddChoice(const PresentBoxItem& reward) {
    constexpr int LARGE_ONES = 2;
    // With four dresses and jewels, the first two choices are large in the upper row, and the
    // other three are small in the lower one.
    bool isLarge = upperPresentItemsGroup->childCount() < LARGE_ONES;
    auto choice = instantiate(isLarge ? choiceTemplate : smallChoiceTemplate,
                              isLarge ? upperPresentItemsGroup : lowerPresentItemsGroup);
    // Counted after the new choice has joined its row, so the names start at Choice1.
    choice->object.name = "Choice" + std::to_string(upperPresentItemsGroup->childCount() +
                                                    lowerPresentItemsGroup->childCount());
    choice->Init(reward);
    // The reward is captured by value, since the one passed in is a temporary of Show.
    choice->onChosen = {this, [this, reward] { Ask(reward); }};
}

// ---- Taking one
void UiCharaDressPresentPopup::Ask(const PresentBoxItem& reward) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto question = PopupManager::Instance()->CreatePopup(
        findTemplate("UiCharaDressPresentConfirmPopup")->get<UiYesNoPopup>(), true);
    question->SetUp({this, [this, reward] { Receive(reward); }}, {});
    question->PopupScript()->SetBodyText(
        reward.presentType == PresentType::DRESS_UP
            ? texts.GetText("chara_dress_present_receive_chara_dress")
            : texts.GetText("chara_dress_present_receive_jewel", reward.presentAmount));
    // Repeats the chosen reward inside the question. This copy gets no onChosen, as it is only
    // there to be looked at.
    instantiate(choiceTemplate, question->object.find("Window/ReceiveTargetDisplayParent"))->Init(reward);
}

void UiCharaDressPresentPopup::Receive(const PresentBoxItem& reward) {
    // The code is the dress's id, or 0 when the player chose jewels.
    CharaDressDataManager::ReceiveDressPresent(showingDressPresent, reward.presentCode);
    object.get<UiPopupScript>()->Close();
    if (reward.presentType == PresentType::DRESS_UP)
        SpecialItemGetAnimation::Show(SpriteGroupType::CHARA_DRESS_THUMB, reward.presentCode);
    else
        MoveIconLayer::Instance()->MoveIcon(
            {PresentRewards::CreateMoveIconData(reward.presentType, 0, reward.presentAmount, false)});
}
