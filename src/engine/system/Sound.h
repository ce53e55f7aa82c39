#pragma once

#include <string>

#include "engine/base/Ref.h"

// A sound of the content. Long ones are music: they are streamed, and only one plays at a time.
struct Sound {
    float seconds = 0;
    Ref<class SoundFile> file;

    static Ref<Sound> read(const std::string& path);  // throws Error if it is no sound
};
