#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiCharIcons;

// One look of a decoration, with those who play with it.
class ArrangedDecoPanel : public Component {
public:
    Handle<Image> icon, rarityIcon;
    Handle<Text> itemName;
    Handle<Object> soundMark;
    Handle<UiCharIcons> charIcons;

    void Init(int decoId);
};
