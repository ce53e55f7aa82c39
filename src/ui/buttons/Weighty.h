#pragma once

#include "engine/scene/Component.h"

// Lies on what pays, decides or ends something worth a look. Whoever taps on and on doesn't mean it: see
// POMUInputModule.
class Weighty : public Component {};
