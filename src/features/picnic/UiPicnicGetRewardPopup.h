#pragma once

#include "engine/scene/Component.h"

class UiPicnicGetRewardItem;
struct PicnicGain;

// What a round of the picnic has just brought.
class UiPicnicGetRewardPopup : public Component {
public:
    Handle<Object> itemParent;
    Handle<UiPicnicGetRewardItem> itemTemplate;

    void Init(const List<PicnicGain>& gains);
};
