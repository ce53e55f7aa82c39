#pragma once

#include "engine/scene/Component.h"

// The blocker's popup for errors after which nothing can go on. It is the same one each time, so it is hidden
// instead of closed, and leads back to the title.
class UiGotoTitlePopup : public Component {
public:
    static constexpr const char* BLOCK_KEY = "NetworkError";
    Handle<Object> windowObj;

    void OnTapOK();
    void OnEnabled() override;
};
