#include "ui/blocker/LoadingAnimation.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Image.h"

COMPONENT(LoadingAnimation, Component)
FIELDS(LoadingAnimation, loadingCircles, secondsEach, fadeOutSeconds)

void LoadingAnimation::OnEnabled() {
    time = 0;
    LightUp();
}

void LoadingAnimation::OnUpdate() {
    time += frame.seconds;
    LightUp();
}

void LoadingAnimation::LightUp() {
    float round = secondsEach * float(loadingCircles.size());
    for (int i = 0; i < loadingCircles.size(); ++i) {
        float sinceItsTurn = time - secondsEach * float(i);
        if (sinceItsTurn >= 0) sinceItsTurn = std::fmod(sinceItsTurn, round);
        bool isLit = sinceItsTurn >= 0 && sinceItsTurn < fadeOutSeconds;
        loadingCircles[i]->color.a = isLit ? 1 - sinceItsTurn / fadeOutSeconds : 0;
    }
}
