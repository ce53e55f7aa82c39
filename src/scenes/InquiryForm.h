#pragma once

#include "engine/scene/Component.h"

// The page on which a player can write to us. It opens in the browser and knows whom it is about.
struct InquiryForm {
    static void Open();
};

// A button that leads there, and is hidden while there is no such page.
class InquiryButton : public Component {
public:
    void OnCreated() override;
};
