#include "features/mainscreen/MenuBase.h"

#include <cmath>
#include <utility>

#include "app/BackHandler.h"
#include "app/SEManager.h"
#include "core/EventList.h"
#include "core/services/TutorialState.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Screen.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/PageButtons.h"
#include "net/NetworkManager.h"
#include "scenes/MainScene.h"
#include "scenes/OfferwallPlacementManager.h"

COMPONENT(MenuBase, Component)
FIELDS(MenuBase, menuMoveTime, blockerReleaseTime, strip, buttons, onMoveMenu)
HANDLERS(MenuBase, OnMenuClick, OnBackButton)

Handle<MenuBase> MenuBase::Instance;

void MenuBase::OnCreated() {
    Instance = this;
    for (int i = 0; i < strip->childCount(); ++i) {
        Handle<Object> page = strip->child(i);
        // Side by side, each as wide as the screen.
        page->anchorMin = {float(i), 0};
        page->anchorMax = {float(i + 1), 1};
        if (!page->get<Canvas>()) page->add<Canvas>();
        page->get<Canvas>()->touchable = MainPage(i) == selectedMenu;
    }
    ShowAt(shownPosition);
    buttons->Select(selectedMenu);
}

// ---- Ways to another page
void MenuBase::OnMenuClick(int index) {
    bool isThere = MainPage(index) == selectedMenu;
    if (isThere && (MainPage(index) != MainPage::Farm || service<TutorialState>().IsTutorial())) return;
    SEManager::Play(SE_TRACK::COMMON_OK);
    if (MoveMenu(MainPage(index), {}, {}) && isThere) LookHome();
}
// Players who press "Farm" on the farm have lost their way: moves the camera to their house.
void MenuBase::LookHome() const {
    constexpr Vec2 TO_FIELDS{360, -200};  // from the house; fields and barn should be in sight, too
    const FarmEvent& farm = *FarmEvent::Instance;
    if (Handle<DecoObject> home = farm.grid->GetHome())
        farm.camera->ShowInside({screenSize() / 2, {}}, home->object.world() + TO_FIELDS);
}
void MenuBase::OnBackButton() {
    if (moving || !FarmEvent::Instance->CompareMode(FarmMode::NONE)) return;
    if (selectedMenu != MainPage::Farm) return OnMenuClick(int(MainPage::Farm));
    MainScene::GotoTitle();
}

bool MenuBase::MoveMenu(MainPage to, const Action<>& onArrive, const Action<>& onReplaced) {
    FarmEvent& farm = *FarmEvent::Instance;
    if (moving || farm.CompareMode(FarmMode::DECO_MOVE)) return false;
    if (selectedMenu == MainPage::Farm) farm.ResetFarmParam();
    if (to == selectedMenu) return true;
    if (selectedMenu == MainPage::Items) NetworkManager::Instance()->PostFavoriteStateChangesIfChanged();
    std::exchange(whenReplaced, onReplaced)();
    whenArrived = onArrive;
    Slide(to);
    // A shown profile or a visit hides the bars on the farm page only, and goes on behind the other pages.
    if (farm.CompareMode(FarmMode::SHOW_PROFILE)) farm.SetMenuButtonsHide(to == MainPage::Farm);
    if (onMoveMenu) onMoveMenu->Raise();
    if (to == MainPage::Shop) EventList::Raise(&EventList::OnGoToShop);
    return true;
}

// ---- The slide
void MenuBase::Slide(MainPage to) {
    moving = true;
    FarmEvent::Instance->SetTouchEnabled(false);
    block = InputBlock("onmenuclick" + std::to_string(int(to)), BlockLayer::Type::None);
    buttons->Select(to);
    sliding.stop();
    releasing.stop();
    float from = shownPosition;
    sliding = tween()
                  .run(this, menuMoveTime,
                       [this, from, to](float part) { ShowAt(from + (float(to) - from) * part); })
                  .ease(Ease::OutCubic)
                  .call({this, [this, to] { Arrive(to); }});
    releasing = tween().wait(blockerReleaseTime).call({this, [this, to] { Release(to); }}).realTime();
}
void MenuBase::ShowAt(float position) {
    constexpr float TOLERANCE = 0.001f;
    shownPosition = position;
    strip->anchorMin = {-position, 0};
    strip->anchorMax = {1 - position, 1};
    auto isInSight = [position](int page) { return std::abs(position - float(page)) < 1 - TOLERANCE; };
    for (int i = 0; i < strip->childCount(); ++i) strip->child(i)->get<Canvas>()->enable(isInSight(i));
    if (FarmEvent::Instance) FarmEvent::Instance->camera->SetCameraEnabled(isInSight(int(MainPage::Farm)));
}
void MenuBase::Release(MainPage at) {
    SetSelectMenu(at);
    moving = false;
    FarmEvent::Instance->SetTouchEnabled(at == MainPage::Farm);
    // A quick second press of the back key mustn't lead on to the title.
    if (at == MainPage::Farm) BackHandler::Instance()->IgnoreSecondPress();
    block.Release();
}
void MenuBase::SetSelectMenu(MainPage page) {
    GetMenu(selectedMenu)->get<Canvas>()->touchable = false;
    GetMenu(page)->get<Canvas>()->touchable = true;
    selectedMenu = page;
}
void MenuBase::Arrive(MainPage at) {
    using Placement = OfferwallPlacementManager::PlacementType;
    if (selectedMenu != at) Release(at);  // after a long frame, the slide may end before it was called
    whenReplaced = {};
    std::exchange(whenArrived, {})();
    if (at == MainPage::Menu) OfferwallPlacementManager::Instance()->ShowPlacement(Placement::Menu_Announce);
    if (at == MainPage::Shop) OfferwallPlacementManager::Instance()->ShowPlacement(Placement::Shop_Announce);
}
