#pragma once

#include "app/BGM_TRACK.h"
#include "core/SingletonComponent.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"

class SoundSource;
struct BGMDataParam;
struct BGMTrackData;

// Plays one tune at a time, over and over. What is heard is the product of the player's volume, the tune's
// own, and the attenuations, with which other sounds lower the music. After a fade-out it stays silent until
// the next FadeIn or SetVolume.
class BGMManager : public SingletonComponent<BGMManager> {
public:
    Ref<BGMTrackData> trackData;
    float fadeSpeed = 1;  // seconds that a fade takes

    void Play(BGM_TRACK track);  // a track that plays already goes on
    void Stop();
    void Pause();
    void UnPause();
    void FadeIn() { FadeIn(fadeSpeed); }
    void FadeIn(float seconds) { FadeTo(1, seconds); }
    void FadeOut() { FadeOut(fadeSpeed); }
    void FadeOut(float seconds) { FadeTo(0, seconds); }
    void SetVolume(float volume);  // the player's choice, which is saved
    float GetVolume() const { return ownVolume; }
    bool IsPlaying() const { return bool(bgmSource); }       // also while it is paused or faded out
    BGM_TRACK CurrentTrack() const { return playingTrack; }  // after Stop, the one that played last

    // `key` is the id of the object that lowers the music. ResetVolume applies the change.
    void AddAttenuation(std::int64_t key, float factor) { attenuations.set(key, factor); }
    void RemoveAttenuation(std::int64_t key) { attenuations.remove(key); }
    void ClearAttenuations() { attenuations.clear(); }
    void ResetVolume();

    void OnCreated() override;

private:
    Ref<BGMDataParam> Find(BGM_TRACK track) const;
    float SavedVolume() const;
    void FadeTo(float part, float seconds);
    Routine Fade(float seconds);

    float ownVolume = 1;  // the player's volume, lowered while the music is faded out
    float trackVolume = 1;
    BGM_TRACK playingTrack = BGM_TRACK::NONE;
    Handle<SoundSource> bgmSource;
    Routine fadeRoutine;
    // The part of the saved volume at which the last fade ends, also when a new tune cuts it short.
    float fadedTo = 1;
    Map<std::int64_t, float> attenuations;
};
