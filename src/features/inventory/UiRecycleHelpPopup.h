#pragma once

#include "engine/scene/Component.h"

class Text;

// How recycling works, with what it brings to recycle several at once.
class UiRecycleHelpPopup : public Component {
public:
    Handle<Text> body;
    void OnCreated() override;
};
