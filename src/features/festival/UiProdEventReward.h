#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct ProdEventReward;
struct Sprite;

// A step of the ladder of rewards.
class UiProdEventReward : public Component {
public:
    Handle<Text> pointText, itemText;
    Handle<Image> itemImage;
    Handle<Object> clearImage, takeButton;
    Ref<Sprite> lockedSprite, reachedSprite;  // of its ground

    void Init(const Ref<ProdEventReward>& of);
    void Refresh();
    void TakeReward();

private:
    Ref<ProdEventReward> reward;
};
