#pragma once

#include "engine/base/List.h"

struct AnimationSet;

// The animations of a deco with its guests, the characters that play with it, in the dresses that they wear.
// The pictures of dressed guests are named after the plain ones, with the dress at the end.
Ref<AnimationSet> DressedGuests(const AnimationSet& plain, const List<int>& dressIds);
