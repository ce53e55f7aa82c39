#pragma once

#include "engine/scene/Component.h"

// Marks a popup with players to visit: it makes room meanwhile, and is there again afterwards.
class VisitsBegin : public Component {};
