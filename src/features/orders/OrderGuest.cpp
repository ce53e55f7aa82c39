#include "features/orders/OrderGuest.h"

#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Assets.h"

COMPONENT(OrderGuest, Component)

void OrderGuest::Show(int customer) {
    if (std::exchange(shown, customer) == customer) return;
    rejoicing.stop();
    auto portrait = object.get<SpriteAnimation>();
    portrait->animations = findAsset<AnimationSet>("order_guest_" + std::to_string(customer));
    portrait->skin = "";
    portrait->play("wait");
}

void OrderGuest::Rejoice() {
    rejoicing.stop();
    rejoicing = start(BeHappy());
}

Routine OrderGuest::BeHappy() {
    auto portrait = object.get<SpriteAnimation>();
    portrait->skin = "happy";
    co_await portrait->play("joy", 2);
    portrait->skin = "";
    portrait->play("wait");
}
