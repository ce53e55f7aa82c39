#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class UiItemIcon;
class UiTextCountIcon;

// A place in a kitchen's queue: empty, with what comes next, or still to be bought.
class ReserveIcon : public Component {
public:
    Handle<Object> itemBg, locked;
    Handle<UiItemIcon> uiItemIcon;
    Handle<UiTextCountIcon> price;
    Event<> onClick;

    void Show(int itemId);  // 0: nothing waits here
    void Lock(int jewels);
    void OnClickReserveIcon();                 // a tap on a place that isn't locked
    void OnButtonClick() { onClick.raise(); }  // the button that buys a locked place
};
