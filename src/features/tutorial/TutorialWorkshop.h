#pragma once

#include "core/Workshop.h"
#include "engine/scene/Object.h"

class TutorialLead;

// A facility that the player learns to run in the tutorial. Each new TutorialWorkshop postpones the end of
// all that is being made there: the player shall learn to hurry it, which is free in the tutorial.
class TutorialWorkshop {
public:
    explicit TutorialWorkshop(int decoId);
    static bool IsOpen();
    static void Close();

    const ProductionData& Record() const { return *workshop.record; }
    bool IsWorking() const { return workshop.UsedSlots() > 0; }
    int Finished() const { return workshop.FinishedGoods(); }

    // Each marks the next thing to touch, and returns whether there was one.
    bool HurryUp(TutorialLead& lead) const;
    bool Collect(TutorialLead& lead) const;

    // A component in the workshop's open popup.
    template <class Contents>
    static Handle<Contents> Inside() {
        return Popup()->below<Contents>();
    }

private:
    static Handle<Object> Popup();
    Workshop workshop;
};
