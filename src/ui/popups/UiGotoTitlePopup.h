#pragma once

#include "engine/scene/Component.h"

// The BlockLayer's popup for errors after which the game can only go back to the title. The same popup serves
// each time, so it is hidden instead of closed.
class UiGotoTitlePopup : public Component {
public:
    static constexpr const char* BLOCK_KEY = "NetworkError";
    Handle<Object> windowObj;

    void OnTapOK();
    void OnEnabled() override;
};
