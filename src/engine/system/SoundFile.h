#pragma once

#include <SDL_mixer.h>

#include <future>
#include <string>

// The mixer's data of a sound. Music is streamed from the file while it plays. Other sounds are read in
// another thread, so a frame only waits if it plays one that isn't read yet.
class SoundFile {
public:
    SoundFile() = default;
    SoundFile(const SoundFile&) = delete;
    ~SoundFile();

    void open(const std::string& path);  // throws Error if it is no sound
    double seconds = 0;
    Mix_Music* music = nullptr;  // none: an effect
    Mix_Chunk* effect();         // waits until it is read; null if it is damaged

private:
    std::string file;
    std::future<Mix_Chunk*> coming;
    Mix_Chunk* whole = nullptr;
};

// Opens the sound device on the first call. Without one, everything plays unheard.
void openMixer();
