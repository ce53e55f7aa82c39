#pragma once

#include "engine/draw/Image.h"

// Switches an image between its own picture and another one.
class UiImageSpriteSwapper : public Component {
public:
    Ref<Sprite> swapSprite;
    Handle<Image> imgToSwapSprite;

    void SetImageToSwapSprite() { imgToSwapSprite->sprite = swapSprite; }
    void SetImageToOriginalSprite() { imgToSwapSprite->sprite = original; }
    bool IsShowingOriginal() const { return imgToSwapSprite->sprite == original; }
    void SwitchSprite();

    void OnCreated() override { original = imgToSwapSprite->sprite; }

private:
    Ref<Sprite> original;
};
