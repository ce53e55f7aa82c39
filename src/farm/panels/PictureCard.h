#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;

// Something to choose from a panel: its picture and a word or number.
class PictureCard : public Component {
public:
    Handle<Image> picture;
    Handle<Text> label;

    void SetUp(const std::string& sprite, const std::string& text, const Action<>& chosen);
    void Choose();

private:
    Action<> onChosen;
};
