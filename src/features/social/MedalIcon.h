#pragma once

#include "engine/scene/Component.h"

// The medal for a player's best rank in a festival. Ranks that are too low to be shown have none.
class MedalIcon : public Component {
public:
    void Init(int ranking);  // 0: never took part
};
