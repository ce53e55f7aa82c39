#pragma once

#include "engine/scene/Routine.h"

// Looks like what was there before the scene, such as the picture behind the loading meter, and fades away
// once that is gone: so the scene appears softly.
class Curtain : public Component {
public:
    float fadeSeconds = 0.5f;
    void OnStarted() override;

private:
    Routine Open();
};
