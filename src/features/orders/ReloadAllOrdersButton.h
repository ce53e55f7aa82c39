#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// On the order page during a festival: replaces all orders after a video. It shows while there is a
// video left for today.
class ReloadAllOrdersButton : public Component {
public:
    Event<> onReloaded;

    void Refresh();
    void OnClick();

private:
    void Reload();
};
