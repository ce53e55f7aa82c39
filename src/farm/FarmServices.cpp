#include "engine/system/AtStart.h"
#include "farm/touch/FarmEvent.h"
#include "ui/services/FarmView.h"

// What the lower folders ask of the farm.

struct OwnFarmView : FarmView {
    bool IsShowingProfile() const override {
        return FarmEvent::Instance && FarmEvent::Instance->CompareMode(FarmMode::SHOW_PROFILE);
    }
};
static const AtStart atStart([] { provided<FarmView> = make<OwnFarmView>(); });
