#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"

class ExchangePicture;
struct ItemSale;

// Shall these special items become coupons or experience?
class UiChangeXPPopup : public Component {
public:
    Handle<ExchangePicture> picture;

    // What comes for them flies from there.
    void Init(const ItemSale& sale, int count, Vec2 from);
};
