#include "ui/motion/UiScreenFader.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(UiScreenFader, Component)
FIELDS(UiScreenFader, fadeTime, imgScreenImage)

void UiScreenFader::FadeIn(const Action<>& OnFadeEnd) { Fade(0, 1, OnFadeEnd); }
void UiScreenFader::FadeOut(const Action<>& OnFadeEnd) { Fade(1, 0, OnFadeEnd); }

void UiScreenFader::Fade(float from, float to, const Action<>& OnFadeEnd) {
    KillSequence();
    SetAlpha(from);
    sequence = tween().to(imgScreenImage, &Image::color, onlyAlpha(to), fadeTime).call(OnFadeEnd);
}

void UiScreenFader::SetAlpha(float alpha) { imgScreenImage->color.a = alpha; }
void UiScreenFader::KillSequence() { sequence.stop(); }
