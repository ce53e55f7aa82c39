#pragma once

#include <string>

#include "engine/base/Func.h"
#include "engine/scene/Component.h"

class Text;
struct ColorVar;

// The price in the body of a question in the secret garden; red while the player can't pay it.
class GardenCost : public Component {
public:
    Handle<Text> itemText, noteText;
    bool notesShortage = false;  // show the note only while the player can't pay
    Ref<ColorVar> notEnoughColor;

    void Init(int cost, const std::string& note, const Func<bool()>& isEnough);
    void OnCountChange();

private:
    int amount = 0;
    Func<bool()> hasEnough;
};
