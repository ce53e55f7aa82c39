#pragma once

#include "core/SingletonComponent.h"
#include "engine/base/Map.h"

class SoundSource;
struct Sound;

// A simpler player for short sounds, with 16 channels, to compare its sound with SEManager's.
class SEManagerLoadOnCreate : public SingletonComponent<SEManagerLoadOnCreate> {
public:
    static constexpr int CHANNELS = 16;
    List<Ref<Sound>> clips;

    void Play(int track, float volume = 1);  // each track at most once per frame
    void Stop(int track);
    void StopAll();
    void SetVolume(float to) { ownVolume = to; }  // for sounds that start from now on
    float GetVolume() const { return ownVolume; }

    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Handle<SoundSource> ChannelFor(const Ref<Sound>& clip) const;
    float ownVolume = 1;
    List<Handle<SoundSource>> channels;
    Map<int, float> requests;  // volumes by track
};
