#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
class Text;

// The payment window of the local store. Closing it without a tap on Pay means that nothing is bought.
class PlayTill : public Component {
public:
    Handle<Image> product;
    Handle<Text> name, price;

    struct Offer {
        std::string name, price;
        std::string picture;  // a sprite's name
    };
    void Init(const Offer& offer, const Func<void(bool isPaid)>& onDecided);
    void OnBtnPay() { Decide(true); }
    void OnBtnLeave() { Decide(false); }

    void OnDestroyed() override { Decide(false); }

private:
    void Decide(bool isPaid);
    Func<void(bool)> decided;
};
