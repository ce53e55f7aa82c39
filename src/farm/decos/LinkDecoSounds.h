#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Routine.h"

struct DecoCharaLinkSe;

// What is heard while characters play with a deco that was tapped: a few sounds, each after its own wait, and
// the music lower as long as they last. Characters who join by themselves play without them. Decos of one
// group would disturb each other, so only one of a group sounds at a time.
class LinkDecoSounds : public Component {
public:
    void Play(const Ref<DecoCharaLinkSe>& row);  // unless its group sounds already
    void Stop();                                 // sounds that have begun play to their end
    void OnDisabled() override { Stop(); }
    void OnDestroyed() override;

private:
    Routine PlayDelaySECharaLink(Ref<DecoCharaLinkSe> row);
    Routine WaitWhileFarmIsSeen(float duration);  // only time with the farm in sight counts
    void PlaySound(int number);
    void AttenuateMusic(float factor);
    void ReleaseWhenSilent();
    void Release();

    static Set<int> lockedGroups;  // 0 is no group
    int lockingSeGroup = 0;
    int soundsPlaying = 0;
    Routine sequence;
};
