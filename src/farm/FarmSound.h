#pragma once

#include <string>

// Short sounds of the farm, as loud as the player wants them.
struct FarmSound {
    static void Play(const std::string& name);
};
