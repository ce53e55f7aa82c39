#pragma once

#include "core/SingletonComponent.h"
#include "engine/scene/Routine.h"

class SoundSource;
struct Sound;

// Plays music from one source, as the game did before it had BGMManager: to compare how it sounds.
class BGMManagerLoadOnCreate : public SingletonComponent<BGMManagerLoadOnCreate> {
public:
    List<Ref<Sound>> clips;
    float fadeSpeed = 1;  // volume a second

    void Play(int track, bool loop = true);  // a track that is already playing isn't restarted
    void Stop();
    void FadeIn() { FadeTo(1); }
    void FadeOut() { FadeTo(0); }
    void SetVolume(float to);
    float GetVolume() const;

    void OnCreated() override;

private:
    void FadeTo(float volume);
    Routine Fade(float to);
    Handle<SoundSource> source;
    Routine fading;
};
