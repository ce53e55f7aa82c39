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

    void SetCoins(int cost);
    void SetJewels(int cost);
    void SetWord(const std::string& text);

private:
    void SetPrice(const char* picture, int cost, int owned);
};
