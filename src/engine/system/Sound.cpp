#include "engine/system/Sound.h"

#include <filesystem>
#include <map>

#include "engine/base/Fields.h"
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

Ref<Sound> Sound::read(const std::string& path) {
    auto file = make<SoundFile>();
    file->open(path);
    auto sound = make<Sound>();
    sound->seconds = float(file->seconds);
    sound->file = file;
    return sound;
}
