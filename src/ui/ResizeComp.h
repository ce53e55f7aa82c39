#pragma once

#include "app/RectTransformExtensions.h"
#include "engine/scene/Component.h"

// Wraps its object tightly around its children, who stay where they are.
class ResizeComp : public Component {
public:
    void Resize() { RectTransformExtensions::ResizeToContents(object); }
};
