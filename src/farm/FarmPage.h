#pragma once

#include "engine/scene/Component.h"

class DecoPanel;
class FarmEvent;

// The buttons over the farm.
class FarmPage : public Component {
public:
    Handle<FarmEvent> farm;
    Handle<DecoPanel> decoStockPanel;

    void OnDecoButton();
    void OnEditButton();

    void OnStarted() override;
};
