#include "app/BGMManager.h"

#include <algorithm>
#include <cmath>

#include "app/BGMTrackData.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"

COMPONENT(BGMManager, Component)
FIELDS(BGMManager, trackData, fadeSpeed)

void BGMManager::OnCreated() {
    SingletonComponent::OnCreated();
    SetVolume(SavedVolume());
}

float BGMManager::SavedVolume() const { return GameData::INSTANCE->localSaveData->vol_bgm; }

Ref<BGMDataParam> BGMManager::Find(BGM_TRACK track) const {
    for (const BGMDataParam& each : trackData->bgmTrackList)
        if (each.bgmTrack == track) return make<BGMDataParam>(each);
    return nullptr;
}

void BGMManager::Play(BGM_TRACK track) {
    Ref<BGMDataParam> entry = Find(track);
    if (!entry) return logWarning("no tune is known for track " + std::to_string(int(track)));
    if (bgmSource && bgmSource->sound == entry->bgmSound) return;
    Stop();
    if (fadeRoutine.running()) ownVolume = SavedVolume() * fadedTo;
    fadeRoutine.stop();
    playingTrack = track;
    trackVolume = entry->volume;
    bgmSource = newObject("music", Handle<Object>(object))->add<SoundSource>();
    bgmSource->sound = entry->bgmSound;
    bgmSource->loop = true;
    ResetVolume();
    bgmSource->play();
}

void BGMManager::Stop() {
    if (!bgmSource) return;
    bgmSource->stop();
    destroyNow(bgmSource->object);
}

void BGMManager::Pause() {
    if (bgmSource) bgmSource->pause();
}
void BGMManager::UnPause() {
    if (bgmSource) bgmSource->pause(false);
}

void BGMManager::FadeTo(float part, float seconds) {
    fadeRoutine.stop();
    fadedTo = part;
    fadeRoutine = start(Fade(seconds));
}
// Begins at the opposite end, however loud the music is just now: a fade-in begins with silence.
Routine BGMManager::Fade(float seconds) {
    for (float passed = 0; bgmSource && passed < seconds; passed += frame.seconds) {
        ownVolume = SavedVolume() * std::lerp(1 - fadedTo, fadedTo, passed / seconds);
        ResetVolume();
        co_await nextFrame();
    }
    ownVolume = SavedVolume() * fadedTo;
    ResetVolume();
}

void BGMManager::SetVolume(float volume) {
    ownVolume = std::clamp(volume, 0.f, 1.f);
    UserDataManager::SetBGMVolume(ownVolume);
    ResetVolume();
}

void BGMManager::ResetVolume() {
    if (!bgmSource) return;
    float volume = ownVolume * trackVolume;
    for (auto [key, factor] : attenuations) volume *= factor;
    bgmSource->volume = volume;
}
