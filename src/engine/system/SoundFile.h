#pragma once

#include <SDL_mixer.h>

#include <future>
#include <string>

// What the mixer holds of a sound. Music is read along while it plays; all else is read at once, beside the
// game, so that the first click doesn't hold up a frame.
class SoundFile {
public:
    SoundFile() = default;
    SoundFile(const SoundFile&) = delete;
    ~SoundFile();

    void open(const std::string& path);  // throws Error if it is no sound
    double seconds = 0;
    Mix_Music* music = nullptr;  // none: an effect
    Mix_Chunk* effect();         // waits for the rest of it; none if it is damaged

private:
    std::string file;
    std::future<Mix_Chunk*> coming;
    Mix_Chunk* whole = nullptr;
};

// Opens the sound device on the first call. Without one, everything plays unheard.
void openMixer();
