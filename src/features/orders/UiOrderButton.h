#pragma once

#include <cstdint>

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;
class OrderGuest;
class RadioButton;
class UiTextTimeProgress;

// A customer's slip on the board. A tick says that the player has all that is ordered. While the customer is
// still writing the next order, a timer shows how long that takes.
class UiOrderButton : public Component {
public:
    float downAnimDuration = 0.9f, downAnimScale = 1.05f;  // seconds and scale of the chosen slip's pulse
    Handle<RadioButton> radioButton;
    Handle<Image> slip, pin;
    Handle<OrderGuest> customer;
    Handle<Object> imgCheck, darkenedSlip, frame, timerContainer;
    Handle<UiTextTimeProgress> txtTimeProgress;

    int id() const;  // of its customer, and of the order's slot
    void Init(int id);
    void Lock(std::int64_t start, std::int64_t end);
    void Unlock();
    bool isLocked() const;
    std::int64_t unlockEndTime() const;
    void SetCanProcessOrder(bool can);
    bool canProcessOrder() const;
    void ShowServed();  // the customer rejoices

    void OnSetDown();
    void OnSetUp();

private:
    Tween downAnim;
};
