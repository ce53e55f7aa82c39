#pragma once

#include "engine/scene/Component.h"

// The medal for a player's best rank in a production event. A rank that nobody is told has none.
class MedalIcon : public Component {
public:
    void Init(int ranking);  // 0: never took part
};
