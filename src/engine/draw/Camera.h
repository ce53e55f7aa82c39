#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Camera : public Component {
public:
    float halfHeight = 640;         // of what it shows, in units
    unsigned layers = ~0u;          // a bit for each Layer
    int order = 0;                  // later ones draw over earlier ones
    Rect viewport{{0, 0}, {1, 1}};  // part of the screen
    Color background{0, 0, 0, 0};
    Ref<Sprite> target;               // draws into this instead of the screen
    Vec2 toScreen(Vec2 world) const;  // in logical pixels, (0, 0) bottom left, like pointers
    Vec2 toWorld(Vec2 screen) const;
};
