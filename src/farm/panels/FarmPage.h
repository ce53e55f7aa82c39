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
    void OnBackButton();  // to the title, unless the player is in the middle of something

    void OnStarted() override;
};
