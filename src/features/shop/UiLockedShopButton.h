#pragma once

#include "engine/scene/Component.h"

class Text;

// A place on the shelf that a higher level opens.
class UiLockedShopButton : public Component {
public:
    Handle<Text> text;
    void Init(int unlockLevel);
};
