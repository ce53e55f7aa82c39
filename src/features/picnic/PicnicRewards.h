#pragma once

#include "engine/scene/Routine.h"

struct PicnicBox;
struct PicnicGain;

// Shows what a round has brought: stories first, each announced by itself, then all the rest. Boxes open,
// cards shine, and everything flies to where it is counted. The player has it already, except for the
// contents of boxes, which are added here.
Routine showPicnicRewards(List<PicnicGain> gains, List<Ref<PicnicBox>> boxes);
