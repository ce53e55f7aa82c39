#pragma once

#include "engine/scene/Component.h"

// A header that scrolls away with the content below it, up to a limit.
class HeaderScroll : public Component {
public:
    static constexpr float HIGHEST = 240;
    Handle<Object> targetContent;
    void OnLateUpdate() override;
};
