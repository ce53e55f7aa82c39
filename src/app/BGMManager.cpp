#include "app/BGMManager.h"

#include <algorithm>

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

void BGMManager::FadeIn(float seconds) {
    fadeRoutine.stop();
    if (bgmSource) fadeRoutine = start(Fade(0, 1, seconds));
}
void BGMManager::FadeOut(float seconds) {
    fadeRoutine.stop();
    if (bgmSource)
        fadeRoutine = start(Fade(1, 0, seconds));
    else
        ownVolume = 0;
}

Routine BGMManager::Fade(float from, float to, float seconds) {
    float saved = SavedVolume();
    for (float passed = 0; passed < seconds; passed += frame.seconds) {
        ownVolume = saved * (from + (to - from) * passed / seconds);
        ResetVolume();
        co_await nextFrame();
        if (bgmSource) continue;
        if (to == 0) ownVolume = 0;
        co_return;
    }
    ownVolume = saved * to;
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
