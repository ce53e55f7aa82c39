#pragma once

// Groups of objects: a camera shows some of them (Camera::layers), and searches for colliders look in one.
// Content knows them by these names; some aren't in use. The numbers stay below 32, since a camera keeps its
// layers as bits.
enum class Layer {
    Default,
    NoTouch = 2,  // objects on it take touches all the same; Canvas::touchable decides about that
    UI = 5,
    FarmDrag = 16,
    FarmLayer,
    SocialFarmLayer,
    DecoLayer = 21,
    DecoCollisionLayer = 23,
    RenderTextureCharacters,
    Page1,
    Page2,
    Page3,
    Page4,
    Page5
};
