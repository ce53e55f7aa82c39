#include "engine/system/SoundFile.h"

#include <SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/system/Options.h"

static constexpr double musicSeconds = 15;  // a sound at least this long is music
static constexpr int voices = 64;

// Hides what the system's sound library prints where there is no device: it means nothing to players.
class Silence {
public:
    Silence() {
        int nowhere = open("/dev/null", O_WRONLY);
        dup2(nowhere, STDERR_FILENO);
        close(nowhere);
    }
    ~Silence() {
        dup2(errors, STDERR_FILENO);
        close(errors);
    }
    Silence(const Silence&) = delete;
    Silence& operator=(const Silence&) = delete;

private:
    int errors = dup(STDERR_FILENO);
};

static bool openDevice() {
    constexpr int buffer = 2048;  // a smaller one leaves gaps on a busy machine
    Silence silence;
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, buffer) == 0) return true;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);  // otherwise the next attempt would keep the driver of this one
    return false;
}

void openMixer() {
    static bool open = [] {
        bool heard = !options().headless && openDevice();
        if (!heard) {
            if (!options().headless) logInfo(std::string("This machine plays no sound: ") + SDL_GetError());
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            if (!openDevice()) throw Error(std::string("no sounds can be read: ") + SDL_GetError());
        }
        Mix_AllocateChannels(voices);
        return true;
    }();
    (void)open;
}

void SoundFile::open(const std::string& path) {
    openMixer();
    file = path;
    music = Mix_LoadMUS(path.c_str());
    if (!music) throw Error("reading the sound " + path + ": " + Mix_GetError());
    seconds = Mix_MusicDuration(music);
    if (seconds >= musicSeconds) return;
    Mix_FreeMusic(std::exchange(music, nullptr));
    coming = std::async(std::launch::async, [path] { return Mix_LoadWAV(path.c_str()); });
}

SoundFile::~SoundFile() {
    if (Mix_Chunk* chunk = effect()) Mix_FreeChunk(chunk);
    if (music) Mix_FreeMusic(music);
}

Mix_Chunk* SoundFile::effect() {
    if (coming.valid()) {
        whole = coming.get();
        if (!whole) logWarning("the sound " + file + " is damaged");
    }
    return whole;
}
