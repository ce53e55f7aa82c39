#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class OrderGuest;
class Text;
class TimeShortenDialog;
class UiScaleTween;
class UiTextTimeProgress;

// Shown after the player has declined an order, while its customer writes another one: how long that takes,
// and how to end the wait.
class UiTimerWindow : public Component {
public:
    struct InitData {
        int orderButtonId = 0;  // the order's slot, which is also its customer's number
        std::int64_t unlockStartTime = 0;
        TimeShorten::InitData timeDialogInitData;
        std::string senderName;
    };
    Handle<OrderGuest> customer;
    Handle<Text> bodyText;
    Handle<UiTextTimeProgress> remainingTime;
    Handle<TimeShortenDialog> timeShortenDialog;
    Handle<UiScaleTween> scaleTween;

    void Init(const InitData& data);

private:
    int orderButtonId = 0;
};
