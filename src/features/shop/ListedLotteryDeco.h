#pragma once

#include "engine/scene/Component.h"

class Image;
struct Deco;
struct Sprite;

// A deco that can be won, or was. A template shows as much of it as it has places for.
class ListedLotteryDeco : public Component {
public:
    Handle<Image> ground, imgIcon, imgRarityIcon;
    Handle<Object> pickupIcon, newIcon, soundDecoIcon;
    Ref<Sprite> plainGround, goldenGround;  // the ultra rare stand on gold

    void Init(const Ref<Deco>& deco, bool pickup = false, bool isNew = false);
    void OnClicked();  // looks at it closely

private:
    Ref<Deco> deco;
    bool isPickedUp = false, isNewOne = false;
};
