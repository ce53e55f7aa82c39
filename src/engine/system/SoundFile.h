#pragma once

#include <SDL_mixer.h>

// What the mixer holds of a sound: all of it, or an open file that it reads along.
struct SoundFile {
    Mix_Chunk* whole = nullptr;
    Mix_Music* music = nullptr;
    SoundFile() = default;
    SoundFile(const SoundFile&) = delete;
    ~SoundFile();
};

// Opens the sound device on the first call. Without one, everything plays unheard.
void openMixer();
