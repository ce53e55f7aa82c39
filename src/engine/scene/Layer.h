#pragma once

// The layers of this game, by name. Their texts in content are the names given here.
#pragma once

// What a camera shows and where colliders are looked for.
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
