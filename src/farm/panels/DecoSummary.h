#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiCharIcons;

// What a decoration is: its picture and name, how rare it is, whether it sounds, and who plays with it.
class DecoSummary : public Component {
public:
    Handle<Image> icon, rarityIcon;
    Handle<Text> itemName;
    Handle<Object> soundMark;
    Handle<UiCharIcons> charIcons;

    void Init(int decoId);
};
