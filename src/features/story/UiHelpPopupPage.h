#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;
struct UserHelp;

// A page of the help: a picture with a sentence below it, or words alone.
class UiHelpPopupPage : public Component {
public:
    struct InitData {
        Ref<Sprite> sprite;  // null: words alone
        std::string text;
    };
    Handle<Text> txtCentre, txtBottom;
    Handle<Image> imgImage, imgOutline, imgDropShadow;  // all three show the picture
    Vec2 outlinePadding, dropShadowOffset;

    void Init(const InitData& data);
    static Ref<Sprite> PictureOf(const UserHelp& page);
    static Vec2 Fit(Vec2 picture, Vec2 box);  // the picture's size, reduced to fit into the box

private:
    void ShowPicture(const Ref<Sprite>& sprite);
};
