#pragma once

#include "engine/scene/Component.h"

class UiTextCountIcon;

// What a question is about to cost: red for as long as the player hasn't enough.
class CheckedCost : public Component {
public:
    Handle<UiTextCountIcon> price;

    void SetUp(int cost, bool inJewels);
    void OnCountChange();  // of coins or jewels

private:
    int cost = 0;
    bool isJewels = false;
};
