#pragma once

#include <string>

#include "engine/base/Func.h"
#include "engine/scene/Component.h"

class Text;
struct ColorVar;

// What a question of the garden is about to cost, in its body: red for as long as the player hasn't enough.
class GardenCost : public Component {
public:
    Handle<Text> itemText, noteText;
    bool notesShortage = false;  // the note is only for whoever hasn't enough
    Ref<ColorVar> notEnoughColor;

    void Init(int cost, const std::string& note, const Func<bool()>& isEnough);
    void OnCountChange();

private:
    int amount = 0;
    Func<bool()> hasEnough;
};
