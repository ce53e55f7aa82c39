#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "features/garden/SecretFieldEmotion.h"

class Image;

// What a flower feels, in a balloon over it that comes, moves as it means it, and goes.
class SecretFieldEmotionBalloon : public Component {
public:
    Handle<Image> emotionImage;
    void Show(SecretFieldEmotion emotion);

private:
    Tween CreateBalloonActionSequence(SecretFieldEmotion emotion);
};
