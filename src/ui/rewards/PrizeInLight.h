#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Canvas;
class SpriteAnimation;
class Text;
class UiImageSizeEnforcer;
struct Sprite;

// One prize pops up in a light that comes, stays and fades; with it, it is over. Create its template as a
// popup on the animation layer and call Init at once.
class PrizeInLight : public Component {
public:
    Handle<Canvas> all;
    Handle<Object> prize;
    Handle<UiImageSizeEnforcer> picture;
    Handle<SpriteAnimation> light, splash;
    Handle<Text> name;
    std::string fadeInClip, noFadeClip;  // of the light

    // `fadesIn`: dusk falls gently. Otherwise it is there at once, for what follows another celebration.
    void Init(const Ref<Sprite>& picture, const std::string& name, bool fadesIn,
              const Action<>& onFinish = {});

    void OnStarted() override;

private:
    Routine Play();
    Routine PopUp();
    bool fadesIn = true;
};
