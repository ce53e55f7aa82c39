#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"

class ExchangePicture;
struct ItemSale;

// Asks before special items are exchanged for coupons or experience.
class UiChangeXPPopup : public Component {
public:
    Handle<ExchangePicture> picture;

    // `from`: where the coupons or the experience start to fly.
    void Init(const ItemSale& sale, int count, Vec2 from);
};
