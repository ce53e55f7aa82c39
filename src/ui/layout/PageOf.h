#pragma once

#include "engine/scene/Object.h"

// The page or popup that something lies on: the nearest object above it that has a canvas of its own and is
// as large as the screen; if there is none, the outermost object. What belongs to the whole page, like a
// bubble, is put there.
Handle<Object> pageOf(const Object& part);
