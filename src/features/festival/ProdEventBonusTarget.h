#pragma once

#include "engine/scene/Component.h"

class Image;
struct Sprite;

// A deco or dress that brings bonus points in the festival; pale until the player owns it.
class ProdEventBonusTarget : public Component {
public:
    Handle<Image> bonusImage;
    Handle<Object> enabledMark;
    Ref<Sprite> enabledSprite;  // background for what the player owns

    void InitForDeco(int decoId);
    void InitForDress(int dressId);

private:
    void Show(const Ref<Sprite>& picture, bool isOwned);
};
