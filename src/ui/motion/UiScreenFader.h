#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;

// Covers the screen softly, or uncovers it.
class UiScreenFader : public Component {
public:
    float fadeTime = 1;
    Handle<Image> imgScreenImage;

    void FadeIn(const Action<>& OnFadeEnd = {});   // lets the image appear
    void FadeOut(const Action<>& OnFadeEnd = {});  // lets the image disappear
    void SetAlpha(float alpha);
    void KillSequence();

private:
    void Fade(float from, float to, const Action<>& OnFadeEnd);
    Tween sequence;
};
