#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// A row of the hints.
class HintText : public Component {
public:
    Handle<Text> hintText, hintExpantionText;
    Handle<Image> picture;
    Handle<Object> clearOverlayImage;

    void SetText(const std::string& hint, const std::string& hintExpantion);
    void SetPicture(const Ref<Sprite>& sprite);
    void SetActiveClearOverlayImage(bool isDone);
};
