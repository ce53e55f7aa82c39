#pragma once

#include "engine/base/Color.h"
#include "engine/touch/Touchable.h"

struct Sprite;

// Looks pressed while it is held, and tells when it was clicked. A state without a sprite of its own shows
// the normal one, which is that of the image itself.
class Button : public Touchable {
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };
    bool interactable = true;
    Handle<class Image> image;
    Ref<Sprite> highlightedSprite, pressedSprite, selectedSprite, disabledSprite;
    Color pressedTint, disabledTint;  // multiplied with the image's own colour
    Event<> onClick;

    State state() const;
    virtual void OnClicked();  // only called while it is interactable

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    bool held = false, over = false;
    void show();
};
