#pragma once

#include "engine/base/List.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"

class Image;
struct Sprite;

// A hand that carries a thing from where it lies to all the places where it belongs, over and over.
class TutorialGuide : public Component {
public:
    Handle<Image> itemIcon;
    Handle<Object> glow;
    // Seconds from one place to the next, and before and after the whole way.
    float duration = 1, loopDelayTime = 0.5f;

    void Init(const Ref<Sprite>& item);  // none: the hand is empty
    List<Vec2> way;                      // in the menu camera's world; it may change at any time

    void OnEnabled() override { start(Move()); }  // also after something has covered the way

private:
    Routine Move();
    void StandAt(float leg);
    Tween moving;
};
