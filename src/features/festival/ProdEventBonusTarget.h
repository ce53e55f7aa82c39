#pragma once

#include "engine/scene/Component.h"

class Image;
struct Sprite;

// Something that adds to the points, pale until the player owns it.
class ProdEventBonusTarget : public Component {
public:
    Handle<Image> bonusImage;
    Handle<Object> enabledMark;
    Ref<Sprite> enabledSprite;  // the ground of what is owned

    void InitForDeco(int decoId);
    void InitForDress(int dressId);

private:
    void Show(const Ref<Sprite>& picture, bool isOwned);
};
