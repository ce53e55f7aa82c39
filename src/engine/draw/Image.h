#pragma once

#include "engine/draw/Drawing.h"
#include "engine/draw/Sprite.h"

// A picture that fills its object's rectangle, or has its own size where that is empty. Without a sprite it
// shows nothing, and still takes touches.
class Image : public Drawing {
public:
    Ref<Sprite> sprite;
    bool tiled = false;  // repeats the sprite from the lower left instead of stretching it
    float round = 0;     // the radius of its corners, for portraits and photos that have none of their own

    // Set by the control it belongs to, such as a button: a picture instead of `sprite`, and a colour that
    // is multiplied with the image's own.
    Ref<Sprite> instead;
    Color tint;
    const Ref<Sprite>& shown() const { return instead ? instead : sprite; }

    Rect extent() const override;
    void draw(Painter& painter) override;
};
