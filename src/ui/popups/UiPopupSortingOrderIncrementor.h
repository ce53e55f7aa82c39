#pragma once

#include "engine/scene/Component.h"

// Keeps a popup's canvas above that of the popup below it.
class UiPopupSortingOrderIncrementor : public Component {
public:
    static constexpr int ORDER_INCREMENT = 1;
    void OnEnabled() override;
};
