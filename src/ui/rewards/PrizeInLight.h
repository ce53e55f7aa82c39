#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Canvas;
class SpriteAnimation;
class Text;
class UiImageSizeEnforcer;
struct Sprite;

// One prize pops up in a light and fades away with it; then the popup closes. Create its template as a popup
// on the animation layer and call Init at once.
class PrizeInLight : public Component {
public:
    Handle<Canvas> all;
    Handle<Object> prize;
    Handle<UiImageSizeEnforcer> picture;
    Handle<SpriteAnimation> light, splash;
    Handle<Text> name;
    std::string fadeInClip, noFadeClip;  // of the light

    // `fadesIn`: the background darkens gently; otherwise it is dark at once.
    void Init(const Ref<Sprite>& picture, const std::string& name, bool fadesIn,
              const Action<>& onFinish = {});

    void OnStarted() override;

private:
    Routine Play();
    Routine PopUp();
    bool fadesIn = true;
};
