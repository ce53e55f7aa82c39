#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// What was received, to be placed into an OK popup.
class ReceivedOkPopupContent : public Component {
public:
    Handle<Text> descriptionText, itemText;
    Handle<Image> itemImage;
    void Init(const std::string& description, int count, const Ref<Sprite>& sprite);
};
