#include "features/mainscreen/FarmEntryButton.h"

#include "app/AssetBundleManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/mainscreen/UIFarmArea.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/texts/UiTextTime.h"

NAMES(FarmPlace, Picnic, ProdEvent, AllRecovery, Inbox, Quests, SecretField, Profile)
COMPONENT(FarmEntryButton, Component)
FIELDS(FarmEntryButton, place, isInTutorial, time, badge, loading, picture, questionKey)
HANDLERS(FarmEntryButton, OnClick, Refresh)

void FarmEntryButton::Refresh() {
    const FarmEntry& entry = *farmEntry(place);
    bool isOn = entry.IsOn() && (isInTutorial || !UIFarmArea::IsTutorialRestricted()) &&
                AssetBundleManager::AreAllAssetsLoaded();
    object.show(isOn);
    if (!isOn) return;
    if (std::string name = entry.SpriteName(); !name.empty()) picture->sprite = sprite(name);
    float rest = entry.RemainingSeconds();
    time->show(rest > 0);
    if (rest > 0) time->below<UiTextTime>()->SetTimeAmount(rest);
    std::string text = entry.BadgeText();
    badge->show(!text.empty());
    badge->below<Text>()->text = text;
}

void FarmEntryButton::OnClick() {
    if (questionKey.empty()) return Open();
    PopupManager::Instance()->CreateYesNoPopup("", LocalizeHolder::INSTANCE->GetText(questionKey),
                                               {this, &FarmEntryButton::Open});
}
void FarmEntryButton::Open() {
    isOpen = true;
    farmEntry(place)->Open({this, &FarmEntryButton::OnClose});
}
void FarmEntryButton::OnClose() {
    isOpen = false;
    Refresh();
}
