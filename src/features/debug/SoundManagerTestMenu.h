#pragma once

#include "engine/scene/Component.h"

class Text;

// Plays every sound and tune quietly, by the game's own managers or, for comparison, by the two
// ...LoadOnCreate managers.
class SoundManagerTestMenu : public Component {
public:
    Handle<Text> playing;  // the number of the sound

    void PlaySECountUp();  // the next one; after the last, the first
    void PlaySEInstantiate(int id);
    void PlayBGMInstantiate(int id);
    void PlaySE();   // by SEManagerLoadOnCreate
    void PlayBGM();  // by BGMManagerLoadOnCreate

    void OnDestroyed() override;

private:
    int seCount = 0;
};
