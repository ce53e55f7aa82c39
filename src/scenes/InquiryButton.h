#pragma once

#include "engine/scene/Component.h"

// A button that opens the form on which players can write to us, in the browser. The address tells the form
// about the player and the device. Without such a form the button is hidden.
class InquiryButton : public Component {
public:
    void OnBtnInquiry();
    void OnCreated() override;
};
