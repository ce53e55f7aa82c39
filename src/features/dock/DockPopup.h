#pragma once

#include "engine/scene/Component.h"

// The harbour: two ships, one above the other.
class DockPopup : public Component {};
