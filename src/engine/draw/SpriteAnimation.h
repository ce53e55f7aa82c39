#pragma once

#include "engine/base/Wait.h"
#include "engine/draw/Drawing.h"

struct AnimationSet;

// Plays the clips of an animation set: characters, boxes, effects, decos that move. Its object's place is the
// set's origin. A clip played while hidden counts as playing at once, but begins when it is shown.
class SpriteAnimation : public Drawing {
public:
    static constexpr int AsItSays = -1;  // for ever if the clip loops, otherwise once
    Ref<AnimationSet> animations;
    std::string skin;  // such as a dress, or several: "dress_302 happy"; unknown ones change nothing
    std::string clip;  // the one to play before any call of `play`; "": the parts rest
    float speed = 1;
    bool has(const std::string& name) const;
    List<std::string> names() const;                           // of all clips
    Wait play(const std::string& name, int times = AsItSays);  // 0 is for ever; a missing clip ends at once
    void jump(float seconds);                                  // to this time of the clip that plays
    bool playing() const;
    bool playing(const std::string& name) const;
    Event<> onEnd;                             // the clip has played as often as it should
    const struct AnimationPose& pose() const;  // how it looks now

    Rect extent() const override;
    void draw(Painter& painter) override;
    void OnEnabled() override;

private:
    struct Player;
    mutable Ref<Player> player;
    Player& current() const;
    void advance();
    friend void advanceAnimations();
};
