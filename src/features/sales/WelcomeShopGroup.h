#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiTextTimeProgress;
struct WelcomePackageStatus;

// A pack for new players in the shop: one large picture to touch, with the price and the time that is left.
class WelcomeShopGroup : public Component {
public:
    Handle<Text> title, price;
    Handle<Image> imgWindowBg, imgTitle, picture;
    Handle<UiTextTimeProgress> txtTimeLeft;
    Handle<Object> loadingUi;

    void Init(const WelcomePackageStatus& pack, const Action<int>& onClick);
    void OnClick() { onClick(id); }

private:
    int id = 0;
    Action<int> onClick;
};
