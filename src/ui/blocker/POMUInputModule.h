#pragma once

#include "engine/touch/TouchInput.h"

// The touches of the whole game, with one switch: while a story leads the player, only what carries a certain
// tag answers. Drags still reach whoever drags things, so those ask for the switch themselves.
//
// People tap twice, or on and on. That is meant for what they have seen, not for what has come under the
// finger meanwhile: a button that pays, for instance. Such an echo clicks nothing.
class POMUInputModule : public TouchInput {
public:
    static constexpr float DOUBLE_TAP_SECONDS = 0.3f;
    static constexpr const char* UNTAGGED = "Untagged";
    static constexpr const char* USE_UI_TAG = "UseUiTag";
    static bool isUiOff;
    static void SetUiOff(bool off);

    static void Create();  // at the start of the game, for all scenes
    Ref<Pointer> GetPointerData(int id) const { return pointer(id); }
    static bool CheckStory(const Object& target);

    bool Allows(const Object& target, Touchable::Kind kind) override;
    void OnPress(Pointer& pointer) override;
    void OnRelease(Pointer& pointer) override;

private:
    bool IsEcho(const Pointer& pointer) const;

    struct Click {
        Handle<Object> what;
        Vec2 place{};
        double time = -1;
    } lastClick;
    double lastTap = -1;    // also if it was refused
    bool isInARow = false;  // nobody has paused since the last click
    bool isEcho = false;    // the press that is being told
};
