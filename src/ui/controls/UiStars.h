#pragma once

#include "engine/scene/Component.h"

class Image;

// A row of `most` stars, of which `count` shine.
class UiStars : public Component {
public:
    Handle<Image> star;  // the template of one that shines
    void Show(int count, int most);
};
