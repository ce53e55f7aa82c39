#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class KeepPressHandleButton;
class Text;

// Lets the player choose an amount with minus and plus, which go on while they are held.
class UiAmountPicker : public Component {
public:
    Handle<KeepPressHandleButton> minus, plus;
    Handle<Text> number;
    int least = 1, most = 1, amount = 1;
    Event<int> onChange;  // when the player has changed the amount

    void Init(int from, int to, int now);
    void Set(int to);  // as far as the limits allow

    void OnCreated() override;

private:
    void Step(int by);
    void Show();
};
