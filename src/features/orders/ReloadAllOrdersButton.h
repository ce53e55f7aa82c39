#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// On the order page during a production event: for a video, all customers want something else. It shows while
// there is a video left for today.
class ReloadAllOrdersButton : public Component {
public:
    Event<> onReloaded;

    void Refresh();
    void OnClick();

private:
    void Reload();
};
