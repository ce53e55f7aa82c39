#pragma once

#include "farm/AnimationDecoObject.h"

// An animated deco that characters can join.
class LinkDecoObject : public AnimationDecoObject {};
