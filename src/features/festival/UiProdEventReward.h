#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct ProdEventReward;
struct Sprite;

// A row of the reward list: a reward, and the points that it takes.
class UiProdEventReward : public Component {
public:
    Handle<Text> pointText, itemText;
    Handle<Image> itemImage;
    Handle<Object> clearImage, takeButton;
    // The row's background: `reachedSprite` while the reward can be taken, otherwise `lockedSprite`.
    Ref<Sprite> lockedSprite, reachedSprite;

    void Init(const Ref<ProdEventReward>& of);
    void Refresh();
    void TakeReward();

private:
    Ref<ProdEventReward> reward;
};
