#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;

// Whoever buys a dress for money that was rented before gets jewels back.
class UiJewelBackPopup : public Component {
public:
    static void Open(int charaDressId);
    Handle<Image> dress;
    Handle<Text> numberOfJewelBackText;
};
