#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct PicnicGain;

// One reward, with what there was no room for.
class UiPicnicGetRewardItem : public Component {
public:
    Handle<Image> itemImage;
    Handle<Text> itemText, noRoomText;

    void Init(const PicnicGain& gain);
};
