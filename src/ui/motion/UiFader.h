#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Drawing;

// Blinks softly, to be noticed.
class UiFader : public Component {
public:
    float fadeTime = 1;
    Handle<Drawing> graphic;

    void ResetSequence();  // starts the blinking, or restarts it

private:
    Tween sequence;
};
