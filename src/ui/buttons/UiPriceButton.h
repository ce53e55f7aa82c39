#pragma once

#include "engine/scene/Component.h"

class Text;
class UiTextCountIcon;

// A button that says what it costs, marked if the player hasn't got so much. It can be pressed even then,
// since what is missing can be bought.
class UiPriceButton : public Component {
public:
    Handle<UiTextCountIcon> price;
    Handle<Text> word;  // what is paid for; hidden while it is empty

    void SetCoins(int amount);
    void SetJewels(int amount);
    void SetWord(const std::string& text);

    void OnUpdate() override;

private:
    void SetPrice(const char* picture, int amount, int (*owned)());

    int cost = 0;
    int (*held)() = nullptr;  // how much the player has of it; null before the first price
};
