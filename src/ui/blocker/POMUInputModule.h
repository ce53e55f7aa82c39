#pragma once

#include "engine/touch/TouchInput.h"

// The touches of the whole game, with one switch: while a story leads the player, only what carries a certain
// tag answers. Drags still reach whoever drags things, so those ask for the switch themselves.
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
    void OnRelease(Pointer& pointer) override;

private:
    struct {
        Handle<Object> what{};
        Vec2 place{};
        double time = -1;
    } lastClick;
    double lastTap = -1;    // also if it was refused
    bool isInARow = false;  // nobody has paused since the last click
};
