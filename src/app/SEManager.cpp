#include "app/SEManager.h"

#include <algorithm>

#include "app/SETrackData.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"

COMPONENT(SEManager, Component)
FIELDS(SEManager, trackData)

// The setting that a player begins with. Sounds of decos are as loud then as they were recorded.
static constexpr float DEFAULT_VOLUME = 0.75f;
static constexpr float PAUSE_AFTER_CLIP = 0.1f;  // seconds from the end of a sound to its callback
static constexpr double LOUDEST_PART = 0.15;     // seconds for which a short sound is at its loudest

void SEManager::OnCreated() {
    SingletonComponent::OnCreated();
    SetVolume(GameData::INSTANCE->localSaveData->vol_se);
}

void SEManager::SetVolume(float volume) {
    ownVolume = std::clamp(volume, 0.f, 1.f);
    UserDataManager::SetSEVolume(ownVolume);
}

void SEManager::Play(SE_TRACK track, float volume, const Action<>& onFinish) {
    Handle<SEManager> manager = Instance();
    if (!manager || track <= SE_TRACK::NONE) return;
    for (const Request& each : manager->mRequestList)
        if (each.track == track) return;
    manager->mRequestList.add({track, volume, onFinish});
}

void SEManager::Play(Handle<SoundSource> source, const Action<>& onFinish) {
    source->volume = ownVolume / DEFAULT_VOLUME;
    start(PlayWithCompCallback(source, onFinish));
}

void SEManager::OnLateUpdate() {
    List<Request> requests = mRequestList;
    mRequestList = {};
    for (const Request& each : requests) PlayRequest(each);
}

// A sweep over sixty fields is no louder than one field, while quick taps are all heard: equal sounds add up
// only while the last one is still at its loudest.
float SEManager::Crowd(SE_TRACK track) {
    Rush rush = rushes.get(track);
    double fadedPart = std::min(1., (frame.time - rush.last) / LOUDEST_PART);
    rush = {frame.time, 1 + rush.size * float(1 - fadedPart)};
    rushes.set(track, rush);
    return rush.size;
}

void SEManager::PlayRequest(const Request& request) {
    for (const SEDataParam& entry : trackData->seTrackList) {
        if (entry.seTrack != request.track) continue;
        Handle<Object> object = newObject("sound", Handle<Object>(this->object));
        auto source = object->add<SoundSource>();
        source->sound = entry.seSound;
        source->volume = entry.volume * request.volume * ownVolume / Crowd(request.track);
        Action<> onFinish = request.onFinish;
        start(PlayWithCompCallback(source, {this, [object, onFinish] {
                                                destroy(object);
                                                onFinish();
                                            }}));
        return;
    }
    logWarning("no sound is known for track " + std::to_string(int(request.track)));
}

Routine SEManager::PlayWithCompCallback(Handle<SoundSource> source, Action<> compCallback) {
    float length = source->sound ? source->sound->seconds : 0;
    source->play();
    co_await seconds(length + PAUSE_AFTER_CLIP);
    compCallback();
}
