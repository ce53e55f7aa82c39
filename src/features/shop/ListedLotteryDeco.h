#pragma once

#include "engine/scene/Component.h"

class Image;
struct Deco;
struct Sprite;

// A deco that can be won in a lottery, or was. All of its parts but imgIcon may be none.
class ListedLotteryDeco : public Component {
public:
    Handle<Image> ground, imgIcon, imgRarityIcon;
    Handle<Object> pickupIcon, newIcon, soundDecoIcon;
    Ref<Sprite> plainGround, goldenGround;  // goldenGround is for ultra rare decos

    // `pickup`: the lottery currently gives this deco more often than others.
    void Init(const Ref<Deco>& deco, bool pickup = false, bool isNew = false);
    void OnClicked();  // shows the deco large, in a popup

private:
    Ref<Deco> deco;
    bool isPickup = false, isNewOne = false;
};
