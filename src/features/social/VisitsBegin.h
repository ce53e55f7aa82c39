#pragma once

#include "engine/scene/Component.h"

// Marks a popup from which visits begin: SocialFarmManager hides it during a visit and shows it again
// afterwards.
class VisitsBegin : public Component {};
