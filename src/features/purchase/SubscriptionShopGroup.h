#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;

// A course in the shop: a touch opens the pages that explain it.
class SubscriptionShopGroup : public Component {
public:
    Handle<Text> name, price;
    Handle<Image> background, label, picture;
    Handle<Object> loadingUi;  // while the price is on its way

    void Init(int courseId);
    void OnClick();

private:
    int id = 0;
};
