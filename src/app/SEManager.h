#pragma once

#include "app/SE_TRACK.h"
#include "core/SingletonComponent.h"
#include "engine/base/Action.h"
#include "engine/base/Map.h"

class SoundSource;
struct SETrackData;

// Plays short sounds. What a frame asks for is played at its end, each track once: ten coins that arrive
// together ring like one.
class SEManager : public SingletonComponent<SEManager> {
public:
    Ref<SETrackData> trackData;

    // If the track was already asked for in this frame, nothing more happens, and `onFinish` is never called.
    static void Play(SE_TRACK track, float volume = 1, const Action<>& onFinish = {});
    static void Play(SE_TRACK track, const Action<>& onFinish) { Play(track, 1, onFinish); }
    void Play(Handle<SoundSource> source, const Action<>& onFinish);  // a sound that the caller has made
    void SetVolume(float volume);                                     // the player's choice, which is saved
    float GetVolume() const { return ownVolume; }

    void OnCreated() override;
    void OnLateUpdate() override;

private:
    struct Request {
        SE_TRACK track = SE_TRACK::NONE;
        float volume = 1;
        Action<> onFinish;
    };
    // How densely a track is being played.
    struct Rush {
        double last = 0;  // when its last sound began
        float size = 0;   // how many of its sounds overlapped then
    };
    float Crowd(SE_TRACK track);  // how many sounds of the track overlap with the one that begins now
    void PlayRequest(const Request& request);
    Routine PlayWithCompCallback(Handle<SoundSource> source, Action<> compCallback);

    float ownVolume = 1;
    List<Request> mRequestList;
    Map<SE_TRACK, Rush> rushes;
};
