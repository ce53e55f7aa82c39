#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
class Text;
class UILayout;
struct ColorVar;
struct Sprite;

// Something with its picture, name and count, as costs and contents list it.
class UiIconTextPair : public Component {
public:
    struct Data {
        Ref<Sprite> iconSprite;
        std::string name, count;
        bool countNotEnough = false, showBg = false;
    };
    std::string format = "x{count}";
    Handle<Text> txtName, txtCount;
    Handle<Image> imgIcon, imgDecoItemBg;
    Handle<UILayout> textLayout;
    Ref<ColorVar> notEnoughColor;

    void Init(const Data& data);
};
