#pragma once

#include <string>

#include "engine/draw/Sprite.h"

// A picture of the farm's look, such as background_3_1. While that one isn't downloaded, the same picture of
// the first look.
Ref<Sprite> backgroundPicture(const std::string& kind, int background, const std::string& which = "");
