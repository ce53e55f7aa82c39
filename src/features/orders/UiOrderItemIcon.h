#pragma once

#include "engine/scene/Component.h"

class UiBouncer;
class UiItemIcon;
class UiTextCountTotal;

// A thing of an order: how many there are of how many it takes, with a tick once there is enough.
class UiOrderItemIcon : public Component {
public:
    Handle<UiItemIcon> imgIcon;
    Handle<UiTextCountTotal> txtCount;
    Handle<Object> checkmark;
    Handle<UiBouncer> bouncer;

    void SetItemId(int id);
    void SetAmounts(int have, int need);
    void DoBounce();
};
