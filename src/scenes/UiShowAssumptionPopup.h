#pragma once

#include "engine/scene/Routine.h"

// A button that fetches the code with which another device can take over this farm, and opens
// UiAssumptionCodePopup to show it.
class UiShowAssumptionPopup : public Component {
public:
    void ShowAssumptionCode();

private:
    Routine FetchCode();
    Routine fetching;
};
