#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Routine.h"

enum class Boost : int;

// The little helpers of the farm, each at work for a while after its use. The farm page shows which are. The
// main scene has one.
class SpecialItemManager : public Component {
public:
    static Handle<SpecialItemManager> Instance;

    Routine UseSpecialItem(Boost boost);  // one piece; while it is at work, nothing happens

    void OnCreated() override { Instance = this; }
    void OnStarted() override;
    void OnUpdate() override;

private:
    Set<int> shownItems;  // on the farm page
};
