#include "features/mainscreen/UIFarmArea.h"

#include "app/SEManager.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/services/FarmStories.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/FarmEntryButton.h"
#include "features/mainscreen/MainPages.h"

COMPONENT(UIFarmArea, FarmButtons)
FIELDS(UIFarmArea, hideUiObjects, hideTutorialObjects, lowerButtons, entryButtons, specialItemIconParent,
       specialItemIcon)
HANDLERS(UIFarmArea, OnFarmEditButton)

Handle<UIFarmArea> UIFarmArea::Instance;

void UIFarmArea::OnCreated() { Instance = this; }
void UIFarmArea::OnStarted() {
    if (auto farm = FarmEvent::Instance)
        farm->move->onPlacingCancelled.add({this, [] { MainPages::MenuScroll(MainPage::Items); }});
    start(KeepButtonsFresh());
}

// ---- Buttons
// True during the tutorial, and on level 1 until the tutorial has been finished.
bool UIFarmArea::IsTutorialRestricted() {
    const TutorialState& story = service<TutorialState>();
    if (story.IgnoresEvents()) return false;
    return story.IsTutorial() || (UserDataManager::GetLevel() == 1 && !UserDataManager::IsPastTutorial());
}

Routine UIFarmArea::KeepButtonsFresh() {
    for (;;) {
        RefreshButtons();
        co_await seconds(0.5f);
    }
}
void UIFarmArea::RefreshButtons() {
    for (const Handle<FarmEntryButton>& each : entryButtons) each->Refresh();
}

static void setHidden(const List<Handle<Canvas>>& which, bool hide) {
    for (const Handle<Canvas>& each : which) each->enable(!hide);
}
void UIFarmArea::SetButtonAreaHide(bool hide) {
    setHidden(hideUiObjects, hide);
    RefreshButtons();
}
void UIFarmArea::SetTutorialButtonsHide(bool hide) {
    if (service<TutorialState>().IgnoresEvents()) return;
    setHidden(hideTutorialObjects, hide);
    SetLowerButtonsHide(hide);
    RefreshButtons();
}
void UIFarmArea::SetLowerButtonsHide(bool hide) { setHidden(lowerButtons, hide || IsTutorialRestricted()); }
void UIFarmArea::OnFarmEditButton() { FarmEvent::Instance->SetFarmEditMode(); }

// ---- Ways to other places
void UIFarmArea::Open(FarmPlace place) {
    if (!farmEntry(place)->IsOn()) return;
    for (const Handle<FarmEntryButton>& each : entryButtons)
        if (each->place == place) return each->Open();
}
void UIFarmArea::DoOpenSecretFieldPopup() {
    if (!farmEntry(FarmPlace::SecretField)->IsOn()) return;
    Ref<Setting> story = SettingHolder::INSTANCE->FindByKey("secret_field_first_event_group_id");
    AfterStory(story ? story->value : 0, {this, [] {
                                              farmEntry(FarmPlace::SecretField)->Open({});
                                              SEManager::Play(SE_TRACK::COMMON_OK);
                                          }});
}

// A story counts as under way until the frame after its last step. What opens then can begin a story of its
// own.
static Routine openNextFrame(Action<> open) {
    co_await nextFrame();
    open();
}
void UIFarmArea::AfterStory(int group, const Action<>& open) {
    Action<> afterwards{this, [this, open] { start(openNextFrame(open)); }};
    if (!service<FarmStories>().DoEvent(group, afterwards)) open();
}

// ---- Profiles
// Buttons are hidden only if the farm page can be reached, and come back if the player goes elsewhere on the
// way.
void UIFarmArea::ShowProfileArea() {
    FarmEvent& farm = *FarmEvent::Instance;
    if (!farmEntry(FarmPlace::Profile)->IsOn() || farm.CompareMode(FarmMode::SHOW_PROFILE)) return;
    Action<> open{this, [this] {
                      farmEntry(FarmPlace::Profile)->Open({this, &UIFarmArea::HideProfileArea});
                  }};
    bool isHere = MainPages::menuIndex() == MainPage::Farm;
    if (!MainPages::MenuScroll(MainPage::Farm, open, {this, &UIFarmArea::HideProfileArea})) return;
    farm.SetMode(FarmMode::SHOW_PROFILE);
    farm.ResetFarmParam();
    farm.SetMenuButtonsHide(true);
    if (isHere) open();
}
void UIFarmArea::HideProfileArea() {
    FarmEvent::Instance->SetMode(FarmMode::NONE);
    FarmEvent::Instance->SetMenuButtonsHide(false);
}

// ---- Active boosts, in the order of their items' ids
static const std::string ICON = "itemIcon_";
static std::string iconName(int itemId) { return ICON + std::to_string(itemId); }
static int itemOf(const Object& icon) { return std::stoi(std::string(icon.name).substr(ICON.size())); }

void UIFarmArea::ShowSpecialItemIcon(int itemId) {
    if (specialItemIconParent->find(iconName(itemId))) return;
    int before = 0;
    for (const Handle<Object>& other : specialItemIconParent->children()) before += itemOf(*other) < itemId;
    Handle<Image> icon = instantiate(specialItemIcon, specialItemIconParent);
    icon->object.name = iconName(itemId);
    icon->sprite = sprite("item_" + std::to_string(itemId));
    icon->object.setIndex(before);
    specialItemIconParent->show();
}
void UIFarmArea::HideSpecialItemIcon(int itemId) {
    if (auto icon = specialItemIconParent->find(iconName(itemId))) destroyNow(icon);
    specialItemIconParent->show(specialItemIconParent->childCount() > 0);
}
