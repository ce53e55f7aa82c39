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
FIELDS(BGMManager, m_trackData, m_FadeSpead)

void BGMManager::OnCreated() {
    SingletonComponent::OnCreated();
    SetVolume(SavedVolume());
}

float BGMManager::SavedVolume() const { return GameData::INSTANCE->localSaveData->vol_bgm; }

Ref<BGMDataParam> BGMManager::Find(BGM_TRACK track) const {
    for (const BGMDataParam& each : m_trackData->m_bgmTrackList)
        if (each.m_bgmTrack == track) return make<BGMDataParam>(each);
    return nullptr;
}

void BGMManager::Play(BGM_TRACK track) {
    Ref<BGMDataParam> entry = Find(track);
    if (!entry) return logWarning("no tune is known for track " + std::to_string(int(track)));
    if (mBgmSource && mBgmSource->sound == entry->m_bgmSound) return;
    Stop();
    mFadeRoutine.stop();
    mPlayingTrack = track;
    trackVolume = entry->m_volume;
    mBgmSource = newObject("music", Handle<Object>(object))->add<SoundSource>();
    mBgmSource->sound = entry->m_bgmSound;
    mBgmSource->loop = true;
    ResetVolume();
    mBgmSource->play();
}

void BGMManager::Stop() {
    if (!mBgmSource) return;
    mBgmSource->stop();
    destroyNow(mBgmSource->object);
}

void BGMManager::Pause() {
    if (mBgmSource) mBgmSource->pause();
}
void BGMManager::UnPause() {
    if (mBgmSource) mBgmSource->pause(false);
}

void BGMManager::FadeIn(float seconds) {
    mFadeRoutine.stop();
    if (mBgmSource) mFadeRoutine = start(Fade(0, 1, seconds));
}
void BGMManager::FadeOut(float seconds) {
    mFadeRoutine.stop();
    if (mBgmSource)
        mFadeRoutine = start(Fade(1, 0, seconds));
    else
        mVolume = 0;
}

Routine BGMManager::Fade(float from, float to, float seconds) {
    float saved = SavedVolume();
    for (float passed = 0; passed < seconds; passed += frame.seconds) {
        mVolume = saved * (from + (to - from) * passed / seconds);
        ResetVolume();
        co_await nextFrame();
        if (mBgmSource) continue;
        if (to == 0) mVolume = 0;
        co_return;
    }
    mVolume = saved * to;
    ResetVolume();
}

void BGMManager::SetVolume(float volume) {
    mVolume = std::clamp(volume, 0.f, 1.f);
    UserDataManager::SetBGMVolume(mVolume);
    ResetVolume();
}

void BGMManager::ResetVolume() {
    if (!mBgmSource) return;
    float volume = mVolume * trackVolume;
    for (auto [key, factor] : attenuations) volume *= factor;
    mBgmSource->volume = volume;
}
