#pragma once

#include "engine/scene/Component.h"

class Text;

// Plays every sound and every tune, quietly: the game's own players, and the two that they can be compared
// with.
class SoundManagerTestMenu : public Component {
public:
    Handle<Text> playing;  // the number of the sound

    void PlaySECountUp();  // the next one; after the last, the first
    void PlaySEInstantiate(int id);
    void PlayBGMInstantiate(int id);
    void PlaySE();
    void PlayBGM();

    void OnDestroyed() override;

private:
    int seCount = 0;
};
