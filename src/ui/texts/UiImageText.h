#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// A picture with a text.
class UiImageText : public Component {
public:
    struct Data {
        Ref<Sprite> sprite;
        std::string text;
    };
    Handle<Image> image;
    Handle<Text> text;

    void Init(const Data& data);
    void SetImageSprite(Ref<Sprite> sprite);
    void SetText(const std::string& to);
    void SetTextActive(bool active);
};
