#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class OrderGuest;
class Text;
class TimeShortenDialog;
class UiScaleTween;
class UiTextTimeProgress;

// Stands in for an order that a customer still writes: how long it takes, and how to have it now.
class UiTimerWindow : public Component {
public:
    struct InitData {
        int orderButtonId = 0;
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
