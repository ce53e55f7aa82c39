#pragma once

#include "engine/base/Color.h"
#include "engine/touch/Touchable.h"

class Button : public Touchable {
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };
    bool interactable = true;
    Handle<class Image> image;  // shows the sprites and tints of the states, where they are given
    Ref<struct Sprite> pressedSprite, disabledSprite;
    Color pressedTint, disabledTint;
    Event<> onClick;
    State state() const;
    bool takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
};
