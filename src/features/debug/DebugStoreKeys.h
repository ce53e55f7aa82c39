#pragma once

#include "engine/scene/Component.h"

// Lets the simulated store deliver as badly as real ones do now and then, and sells a pack that may not be on
// offer.
class DebugStoreKeys : public Component {
public:
    void NextDelivery();  // switches to the next way of delivery, and logs its name
    void BuyWelcomePack();
};
