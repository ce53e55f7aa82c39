#pragma once

#include "engine/scene/Routine.h"

// The portrait of a customer: waits, and is delighted when an order is served.
class OrderGuest : public Component {
public:
    void Show(int customer);
    void Rejoice();

private:
    Routine BeHappy();
    int shown = 0;
    Routine rejoicing;
};
