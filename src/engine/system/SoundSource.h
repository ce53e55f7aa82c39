#pragma once

#include "engine/base/Wait.h"
#include "engine/scene/Component.h"
#include "engine/system/Sound.h"

// Plays one sound. Dozens can play at once, but only one that is music (Sound.h): the next one ends it. Its
// volume may change while it plays, and it ends when it is hidden or destroyed. How long it plays is measured
// in game time, also without a sound device.
class SoundSource : public Component {
public:
    Ref<Sound> sound;
    float volume = 1;  // from 0 to 1
    bool loop = false;
    Wait play();  // from the start; the Wait lasts until the sound has ended
    void stop();
    void pause(bool on = true);
    bool playing() const;  // not while paused

    void OnLateUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    Ref<Sound> heard;
    int voice = -1;   // of the mixer
    int plays = 0;    // grows with each play and stop, which ends the Wait of an earlier play
    double left = 0;  // seconds until the sound ends or begins again
    bool paused = false;
    bool isMusic() const;
    bool hasVoice() const;
};
