#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "features/garden/SecretFieldEmotion.h"

class Image;

// A balloon over a flower that shows an emotion, moves to match it, and destroys itself.
class SecretFieldEmotionBalloon : public Component {
public:
    Handle<Image> emotionImage;
    void Show(SecretFieldEmotion emotion);

private:
    Tween CreateBalloonActionSequence(SecretFieldEmotion emotion);
};
