#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/base/Set.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

// Shows the part of the plane around its object. Disabled, it shows nothing.
class Camera : public Component {
public:
    float halfHeight = 0;  // half the height that it shows, in units; 0: a unit is a logical pixel
    // What it shows; null: everything. Objects on the layer Default count as on the layer of their parent.
    Set<Layer> layers = nullptr;
    int order = 0;                  // cameras with a higher one draw over the others
    Rect viewport{{0, 0}, {1, 1}};  // part of the screen
    Color background{0, 0, 0, 0};
    Ref<Sprite> target;  // draws into this instead of the screen
    // Keeps the textures that it showed last in memory while it is off, so that it can show them at once.
    bool keepsPictures = false;
    Vec2 toScreen(Vec2 world) const;  // in logical pixels, (0, 0) bottom left, like pointers
    Vec2 toWorld(Vec2 screen) const;
    Rect view() const;  // what it shows of the world
    unsigned layerBits() const;

private:
    Rect onScreen() const;  // where it draws, in logical pixels
};
