#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// Pictures and counts of what the player gives and gets in an exchange.
class ExchangePicture : public Component {
public:
    Handle<Image> gives, gets;
    Handle<Text> givesCount, getsCount;

    void Show(const Ref<Sprite>& given, int givenCount, const Ref<Sprite>& gained, int gainedCount);
};
