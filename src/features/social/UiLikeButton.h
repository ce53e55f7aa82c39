#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class SpriteAnimation;

// The big heart. It can be pressed once; when the like has arrived, hearts fly up, and it stays full.
class UiLikeButton : public Component {
public:
    std::string effectAnimName;
    Handle<Object> btnLike, likedDisplay;
    Handle<SpriteAnimation> effectAnim;
    Event<> onLike;

    void Init(bool canPress);
    void SetCanPress(bool value);
    void PlayEffectAnim();
    void OnBtnLike();

private:
    bool ignoreFurtherPresses = false;
};
