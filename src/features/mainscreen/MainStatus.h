#pragma once

#include "engine/scene/Component.h"

class Text;

// The bar at the top of the main scene: level, the experience that the next one still needs, coins and
// jewels. It follows the player's state, and notices when a level is complete.
class MainStatus : public Component {
public:
    Handle<Text> levelText, expText, coinText, jewelText;
    Handle<Object> nextExpGaugeMask, nextWord;

    void TextUpdate();
    void OnXpChange();

    void OnStarted() override;

private:
    void SetExp();
    void RaiseLevel();
    float gaugeSize = 0;
};
