#include "features/boosts/UiSpecialItemPopupPanel.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/boosts/SpecialItemManager.h"
#include "ui/layout/UiOneOf.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiSpecialItemPopupPanel, Component)
FIELDS(UiSpecialItemPopupPanel, paper, itemIcon, paperAtWork, count, countText, nameText, descText, state,
       timeText)
HANDLERS(UiSpecialItemPopupPanel, OnUseSpecialItemButton, OnNotPossessedButton)

std::string UiSpecialItemPopupPanel::Name() const {
    return LocalizeHolder::INSTANCE->GetItemName(int(boost));
}

void UiSpecialItemPopupPanel::Init(Boost of) {
    boost = of;
    paperAtRest = paper->sprite;
    itemIcon->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, int(boost));
    nameText->text = Name();
    descText->text = LocalizeHolder::INSTANCE->GetItemGuide(int(boost));
    SetButtonState();
}

void UiSpecialItemPopupPanel::SetButtonState() {
    constexpr Color PALE{0.7f, 0.7f, 0.7f, 0.7f};
    int held = UserDataManager::GetItemCount(int(boost));
    isAtWork = UserDataManager::IsBoosted(boost);
    state->Show(isAtWork ? "Running" : held ? "Use" : "None");
    paper->sprite = isAtWork ? paperAtWork : paperAtRest;
    itemIcon->color = isAtWork || held ? Color{} : PALE;
    count->show(held > 0);
    countText->text = formatAmount(held);
    if (!isAtWork) return;
    Ref<SpecialItemStatus> status = UserDataManager::GetSpecialItemStatus().get(int(boost));
    timeText->StartProgress(status->startTime, status->endTime);
}

void UiSpecialItemPopupPanel::OnUpdate() {
    if (isAtWork != UserDataManager::IsBoosted(boost)) SetButtonState();
}

void UiSpecialItemPopupPanel::OnUseSpecialItemButton() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string question = texts.GetText("popup_secret_room_mes_confirm", Name()),
                note = texts.GetText("popup_secret_room_use_note_" + std::to_string(int(boost)));
    if (note != " ") question += "<br><br>" + note;  // a space stands for no note
    auto popup = PopupManager::Instance()->CreateYesNoPopup({this, [this] { start(Use()); }});
    popup->SetBodyText(question);
    popup->SetYesButtonTextFromKey("popup_secret_room_button_confirm");
}
void UiSpecialItemPopupPanel::OnNotPossessedButton() {
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("popup_secret_room_mes_insufficient",
                                                                  Name());
}

Routine UiSpecialItemPopupPanel::Use() {
    if (!UserDataManager::IsSufficientUseItemNum(int(boost), 1)) {
        OnNotPossessedButton();
        co_return;
    }
    co_await SpecialItemManager::Instance->UseSpecialItem(boost);
    SetButtonState();
}
