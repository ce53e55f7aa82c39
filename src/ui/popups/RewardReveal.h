#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Text;
class UiImageSizeEnforcer;
struct Sprite;

// One reward in the light, until the player taps. Screens of this family extend its template with their own
// words, friends and pictures.
class RewardReveal : public Component {
public:
    struct Data {
        Ref<Sprite> picture;  // may be none
        std::string title, name, note;
    };
    Handle<UiImageSizeEnforcer> picture;
    Handle<Object> prize;
    Handle<Text> title, name, note;
    float appearSeconds = 0.45f;  // until then a tap is still meant for what was there before

    void Init(const Data& data, const Action<>& onClosed = {});
    void OnTap();

    void OnEnabled() override;

private:
    Tween appearing;
};
