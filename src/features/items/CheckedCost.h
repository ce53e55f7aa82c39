#pragma once

#include "engine/scene/Component.h"

class UiTextCountIcon;

// The price in a popup that asks whether to buy something; red while the player can't pay it.
class CheckedCost : public Component {
public:
    Handle<UiTextCountIcon> price;

    void SetUp(int cost, bool inJewels);
    void OnCountChange();  // of coins or jewels

private:
    int cost = 0;
    bool isJewels = false;
};
