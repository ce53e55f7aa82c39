#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

// Lets the kitchens and animal houses of a visited farm finish their work while the player looks at them.
// Only the visit's own copy of the records changes.
class FriendProductionManager : public Component {
public:
    void OnStarted() override;
    void OnUpdate() override;

private:
    List<Handle<class ProductionDecoObject>> facilities;
    std::int64_t nextLook = 0;
};
