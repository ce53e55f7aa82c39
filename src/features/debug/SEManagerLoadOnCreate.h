#pragma once

#include "core/SingletonComponent.h"
#include "engine/base/Map.h"

class SoundSource;
struct Sound;

// Plays short sounds on 16 channels, as the game did before it had SEManager: to compare how they sound.
class SEManagerLoadOnCreate : public SingletonComponent<SEManagerLoadOnCreate> {
public:
    static constexpr int CHANNELS = 16;
    List<Ref<Sound>> clips;

    void Play(int track, float volume = 1);  // at most once per frame
    void Stop(int track);
    void StopAll();
    void SetVolume(float to) { ownVolume = to; }  // of what is started from now on
    float GetVolume() const { return ownVolume; }

    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Handle<SoundSource> ChannelFor(const Ref<Sound>& clip) const;
    float ownVolume = 1;
    List<Handle<SoundSource>> channels;
    Map<int, float> requests;  // volumes by track
};
