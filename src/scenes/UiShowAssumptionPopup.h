#pragma once

#include "engine/scene/Routine.h"

// Shows the code with which another device can take over this farm. The server is asked for it once; then it
// holds until the main scene begins anew.
class UiShowAssumptionPopup : public Component {
public:
    void ShowAssumptionCode();

private:
    Routine FetchCode();
    Routine fetching;
};
