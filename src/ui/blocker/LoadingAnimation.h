#pragma once

#include "engine/scene/Component.h"

class Image;

// A row of circles that light up one after the other and fade again.
class LoadingAnimation : public Component {
public:
    List<Handle<Image>> loadingCircles;
    float secondsEach = 0.15f, fadeOutSeconds = 0.7f;

    void OnEnabled() override;
    void OnUpdate() override;

private:
    void LightUp();
    float time = 0;
};
