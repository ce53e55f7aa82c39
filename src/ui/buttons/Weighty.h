#pragma once

#include "engine/scene/Component.h"

// Marks buttons that pay, decide, or end something worth a look, so that rapid taps don't press them by
// mistake: see POMUInputModule.
class Weighty : public Component {};
