#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Tween.h"
#include "features/mainscreen/MainPages.h"
#include "ui/blocker/InputBlock.h"

class PageButtons;

// The main screen's pager. Its pages stand side by side on a strip that slides. Those out of sight are
// neither drawn nor touched, but their components go on working. Only the farm's camera is off.
class MenuBase : public Component {
public:
    static Handle<MenuBase> Instance;

    float menuMoveTime = 0.3333f;
    float blockerReleaseTime = 0.25f;  // seconds after which the new page counts as open
    Handle<Object> strip;              // of the pages, in their order
    Handle<PageButtons> buttons;
    Ref<GameEvent> onMoveMenu;  // a slide begins

    Handle<Object> GetMenu(MainPage page) const { return strip->child(int(page)); }
    MainPage currentMenuIndex() const { return selectedMenu; }
    bool MoveMenu(MainPage to, const Action<>& onArrive, const Action<>& onReplaced);

    void OnMenuClick(int index);  // on the farm page, "Farm" moves the camera to the house
    void OnBackButton();          // to the farm, and from there to the title

    void OnCreated() override;

private:
    void LookHome() const;
    void Slide(MainPage to);
    void ShowAt(float position);
    void SetSelectMenu(MainPage page);
    void Release(MainPage at);
    void Arrive(MainPage at);

    MainPage selectedMenu = MainPage::Farm;
    float shownPosition = float(MainPage::Farm);  // between two pages during a slide
    bool moving = false;
    Tween sliding, releasing;
    Action<> whenArrived, whenReplaced;
    InputBlock block;
};
