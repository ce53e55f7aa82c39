#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct PicnicGain;

// One reward of the picnic, and how much of it the player lost for lack of room.
class UiPicnicGetRewardItem : public Component {
public:
    Handle<Image> itemImage;
    Handle<Text> itemText, noRoomText;

    void Init(const PicnicGain& gain);
};
