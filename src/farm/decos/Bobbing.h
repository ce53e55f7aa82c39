#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/Tween.h"

// Lets what waits over a building go up and down until the tween is finished, which leaves it where it was.
Tween bob(const Handle<Object>& what);
