#pragma once

#include "core/SingletonComponent.h"
#include "engine/scene/Routine.h"

class SoundSource;
struct Sound;

// A simpler player for music, with a single source, to compare its sound with BGMManager's.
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
