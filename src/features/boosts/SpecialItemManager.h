#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Routine.h"

enum class Boost : int;

// Uses helper items, which boost the farm for a while each, and shows on the farm page which ones are at
// work. The main scene has one.
class SpecialItemManager : public Component {
public:
    static Handle<SpecialItemManager> Instance;

    Routine UseSpecialItem(Boost boost);  // uses up one item; does nothing while this boost is active

    void OnCreated() override { Instance = this; }
    void OnStarted() override;
    void OnUpdate() override;

private:
    Set<int> shownItems;  // ids of the items whose icons are on the farm page
};
