#pragma once

#include "engine/scene/Component.h"

// Offers the testers of all panels.
class UiTesterList : public Component {
public:
    void OnBtnPress(int index);

    void OnStarted() override;
};
