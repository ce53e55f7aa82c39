#include "engine/system/SoundSource.h"

#include <algorithm>
#include <map>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/system/SoundFile.h"

COMPONENT(SoundSource, Component)
FIELDS(SoundSource, sound, volume, loop)

// The source that plays the mixer's only music, and those that use its voices for other sounds. A voice
// whose sound has ended goes to the next source that plays.
static Handle<SoundSource> musician;
static std::map<int, Handle<SoundSource>> speakers;

static int level(float volume) { return int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME); }

bool SoundSource::isMusic() const { return musician.get() == this; }
bool SoundSource::hasVoice() const { return voice >= 0 && speakers[voice].get() == this; }

Wait SoundSource::play() {
    stop();
    if (sound && object.active() && enabled()) {
        heard = sound;
        left = sound->seconds;
        if (heard->file && heard->file->music) {
            if (musician) musician->stop();
            musician = this;
            Mix_VolumeMusic(level(volume));
            Mix_PlayMusic(heard->file->music, loop ? -1 : 0);
        } else if (Mix_Chunk* effect = heard->file ? heard->file->effect() : nullptr) {
            voice = Mix_PlayChannel(-1, effect, loop ? -1 : 0);
            speakers[voice] = this;
            if (voice >= 0) Mix_Volume(voice, level(volume));
        }
    }
    return {
        [me = Handle<SoundSource>(this), play = plays] { return !me || !me->heard || me->plays != play; }};
}

void SoundSource::stop() {
    if (isMusic()) {
        Mix_HaltMusic();
        musician = nullptr;
    }
    if (hasVoice()) Mix_HaltChannel(voice);
    voice = -1;
    heard = nullptr;
    paused = false;
    ++plays;
}

void SoundSource::pause(bool on) {
    if (!heard || paused == on) return;
    paused = on;
    if (isMusic()) {
        if (on)
            Mix_PauseMusic();
        else
            Mix_ResumeMusic();
    }
    if (hasVoice()) {
        if (on)
            Mix_Pause(voice);
        else
            Mix_Resume(voice);
    }
}

bool SoundSource::playing() const { return heard && !paused; }

void SoundSource::OnLateUpdate() {
    if (!playing()) return;
    if (isMusic()) Mix_VolumeMusic(level(volume));
    if (hasVoice()) Mix_Volume(voice, level(volume));
    left -= frame.seconds;
    if (left > 0) return;
    if (loop)
        left += heard->seconds;
    else
        stop();
}

void SoundSource::OnDisabled() { stop(); }
void SoundSource::OnDestroyed() { stop(); }
