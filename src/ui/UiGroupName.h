#pragma once

#include "engine/scene/Component.h"

class Text;

// The heading over a group of entries.
class UiGroupName : public Component {
public:
    Handle<Text> textArea;
};
