#pragma once

#include "engine/scene/Component.h"

// Passes push messages and this device's token for them on to the offerwall.
class OfferwallReceiver : public Component {
public:
    bool isConnected = false;

    void OnCreated() override;
    void OnDisabled() override;

private:
    void OnDependenciesChecked(int status);
};
