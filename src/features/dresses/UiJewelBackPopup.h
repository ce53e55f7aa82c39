#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;

// Tells that the player gets jewels back for a dress that was rented before it was bought for money.
class UiJewelBackPopup : public Component {
public:
    static void Open(int charaDressId);
    Handle<Image> dress;
    Handle<Text> numberOfJewelBackText;
};
