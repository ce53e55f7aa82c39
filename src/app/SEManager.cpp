#include "app/SEManager.h"

#include <algorithm>
#include <cmath>

#include "app/SETrackData.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"

COMPONENT(SEManager, Component)
FIELDS(SEManager, trackData)

// A player who leaves the volume where it stands hears the sounds of decos as they were made.
static constexpr float DEFAULT_VOLUME = 0.75f;
static constexpr float PAUSE_AFTER_CLIP = 0.1f;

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

void SEManager::PlayRequest(const Request& request) {
    for (const SEDataParam& entry : trackData->seTrackList) {
        if (entry.seTrack != request.track) continue;
        // Twenty fields in one sweep ring together: each is softer the more of the same are still heard.
        float together = 1;
        for (const Handle<Object>& each : this->object.children())
            if (each->get<SoundSource>()->sound == entry.seSound) ++together;
        Handle<Object> object = newObject("sound", Handle<Object>(this->object));
        auto source = object->add<SoundSource>();
        source->sound = entry.seSound;
        source->volume = entry.volume * request.volume * ownVolume / std::sqrt(together);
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
