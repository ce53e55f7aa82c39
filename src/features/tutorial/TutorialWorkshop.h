#pragma once

#include "core/Workshop.h"
#include "engine/scene/Object.h"

class ProductionPopupContents;
class TutorialLead;

// A facility that the tutorial has the player run. However long the player looks on, all in it still takes
// its whole time: the player learns to hurry it, which costs nothing now.
class TutorialWorkshop {
public:
    explicit TutorialWorkshop(int decoId);
    static bool IsOpen();
    static void Close();

    const ProductionData& Record() const { return *workshop.record; }
    bool IsWorking() const { return workshop.UsedSlots() > 0; }
    int Finished() const { return workshop.FinishedGoods(); }

    // Each answers whether it found something to do.
    bool HurryUp(TutorialLead& lead) const;
    bool Collect(TutorialLead& lead) const;

    // What lies in its open popup.
    template <class Contents>
    static Handle<Contents> Inside() {
        return Popup()->below<Contents>();
    }

private:
    static Handle<Object> Popup();
    Workshop workshop;
};
