#pragma once

#include "engine/scene/Component.h"

class Text;

// How to come by a deco that the player never had.
class UnobtainedDetailsPanel : public Component {
public:
    Handle<Text> message;
    Handle<Object> btnGotoLotteryShop;

    void OnBtnGotoLotteryShop();

    void OnStarted() override;
};
