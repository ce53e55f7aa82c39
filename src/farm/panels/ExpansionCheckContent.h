#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Text;

// What new land costs, in the popup that asks for it. What the player can't pay is marked.
class ExpansionCheckContent : public Component {
public:
    Handle<Text> coinText, itemText, shovelNoteText;
    Handle<Object> itemRow;
    Color notEnoughColor;

    void SetCost(int coins, int shovels);  // without shovels, their row stays hidden
    void Refresh();                        // after the player's coins or shovels have changed

private:
    std::string CreateText(bool notEnough, int count) const;
    int coinCost = 0, itemCost = 0;
};
