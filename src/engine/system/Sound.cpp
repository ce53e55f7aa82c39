#include "engine/system/Sound.h"

#include <SDL.h>

#include <filesystem>
#include <map>

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/system/Options.h"
#include "engine/system/SoundFile.h"

FIELDS(Sound, seconds)

// The content's sounds by name, each read when it is first wanted.
static Ref<Sound> findSound(const std::string& name) {
    static std::map<std::string, Ref<Sound>> known;
    if (auto found = known.find(name); found != known.end()) return found->second;
    Ref<Sound> sound;
    for (const char* kind : {".ogg", ".wav"}) {
        std::string path = options().content + "/sounds/" + name + kind;
        if (!sound && std::filesystem::exists(path)) sound = Sound::read(path);
    }
    return known[name] = sound;
}
static const AssetsOf<Sound> sounds(findSound);

static constexpr double musicSeconds = 15;
static constexpr int voices = 64;

static bool openDevice() {
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0) return true;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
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

SoundFile::~SoundFile() {
    if (whole) Mix_FreeChunk(whole);
    if (music) Mix_FreeMusic(music);
}

static double secondsOf(const Mix_Chunk& whole) {
    int rate = 0, channels = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&rate, &format, &channels);
    return double(whole.alen) / (double(rate) * channels * (SDL_AUDIO_BITSIZE(format) / 8));
}

Ref<Sound> Sound::read(const std::string& path) {
    openMixer();
    auto file = make<SoundFile>();
    file->music = Mix_LoadMUS(path.c_str());
    double seconds = file->music ? Mix_MusicDuration(file->music) : 0;
    if (seconds < musicSeconds) {
        if (file->music) Mix_FreeMusic(file->music);
        file->music = nullptr;
        file->whole = Mix_LoadWAV(path.c_str());
        if (!file->whole) throw Error("reading the sound " + path + ": " + Mix_GetError());
        seconds = secondsOf(*file->whole);
    }
    auto sound = make<Sound>();
    sound->seconds = float(seconds), sound->file = file;
    return sound;
}
