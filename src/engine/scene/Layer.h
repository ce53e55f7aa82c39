#pragma once

// What a camera shows and where colliders are looked for. Content calls them by these names.
enum class Layer {
    Default,
    NoTouch = 2,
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
