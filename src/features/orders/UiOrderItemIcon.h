#pragma once

#include "engine/scene/Component.h"

class UiBouncer;
class UiItemIcon;
class UiTextCountTotal;

// An item of an order: how many the player has of how many are needed, with a tick once there are enough.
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
