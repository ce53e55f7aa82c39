#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class SpriteAnimation;

// The button that likes a visited farm. It can be pressed once; when the server has taken the like, hearts
// fly up, and the button shows that the farm is liked.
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
