#pragma once

#include "engine/scene/Routine.h"

// Shows the code with which another device can take over this farm.
class UiShowAssumptionPopup : public Component {
public:
    void ShowAssumptionCode();

private:
    Routine FetchCode();
    Routine fetching;
};
