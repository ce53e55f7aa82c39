#pragma once

#include "engine/scene/Component.h"

// Hands messages from outside on to the offerwall, with the token that names this device.
class OfferwallReceiver : public Component {
public:
    bool isConnected = false;

    void OnCreated() override;
    void OnDisabled() override;

private:
    void OnDependenciesChecked(int status);
};
