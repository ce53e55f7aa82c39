#include "features/debug/SEManagerLoadOnCreate.h"

#include "engine/base/Fields.h"
#include "engine/system/SoundSource.h"

COMPONENT(SEManagerLoadOnCreate, Component)
FIELDS(SEManagerLoadOnCreate, clips)

void SEManagerLoadOnCreate::OnCreated() {
    if (!CheckInstanceNull()) return;
    for (int i = 0; i < CHANNELS; ++i) channels.add(object.add<SoundSource>());
}

void SEManagerLoadOnCreate::Play(int track, float volume) {
    if (track >= 0 && track < clips.size() && !requests.has(track)) requests.set(track, volume);
}

// The channel that last played this clip, or else a free one; none if all are busy.
Handle<SoundSource> SEManagerLoadOnCreate::ChannelFor(const Ref<Sound>& clip) const {
    for (auto& each : channels)
        if (each->sound == clip) return each;
    return channels.find([](const Handle<SoundSource>& each) { return !each->playing(); });
}

void SEManagerLoadOnCreate::OnLateUpdate() {
    for (auto [track, volume] : std::exchange(requests, {})) {
        auto channel = ChannelFor(clips[track]);
        if (!channel) continue;
        channel->sound = clips[track];
        channel->volume = volume * ownVolume;
        channel->play();
    }
}

void SEManagerLoadOnCreate::Stop(int track) {
    for (auto& each : channels)
        if (each->sound == clips[track]) {
            each->stop();
            each->sound = nullptr;
        }
}
void SEManagerLoadOnCreate::StopAll() {
    for (auto& each : channels) {
        each->stop();
        each->sound = nullptr;
    }
}
