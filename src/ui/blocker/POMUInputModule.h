#pragma once

#include "engine/touch/RestingFinger.h"
#include "engine/touch/TouchInput.h"

class UiPopupScript;

// The touches of the whole game. While a story leads the player, `isUiOff` is set, and only objects tagged
// USE_UI_TAG take touches. That doesn't stop drags, so components that take them check `isUiOff` themselves.
//
// People tap twice, or on and on, and mean what they have seen, not what has appeared under the finger since.
// So a button that has just appeared at the place of the last tap, because it has opened there or something
// over it has closed, takes no taps
//   - for a moment;
//   - if it is Weighty: until quick taps there have paused, whatever they hit, and the player has had time to
//     look.
// Taps at another place count at once, and so do further taps on the same button.
class POMUInputModule : public TouchInput {
public:
    static constexpr float DOUBLE_TAP_SECONDS = 0.3f;
    static constexpr const char* UNTAGGED = "Untagged";
    static constexpr const char* USE_UI_TAG = "UseUiTag";
    static bool isUiOff;
    static void SetUiOff(bool off);

    static void Create();  // at the start of the game, for all scenes
    Ref<Pointer> GetPointerData(int id) const { return pointer(id); }
    static bool CheckStory(const Object& target);  // false if a story keeps the player from touching it
    // Treats the button as just appeared, since it has a new meaning.
    static void TakeAsNew(const Object& button);

    void Process() override;
    bool Allows(const Object& target, Touchable::Kind kind) override;
    void OnPress(Pointer& pointer) override;
    void OnRelease(Pointer& pointer) override;

private:
    void LookUnderLastTap();
    bool IsAsClicked(const Object& button) const;
    bool IsAtLastTap(Vec2 screen) const;
    bool IsNewAt(Vec2 screen) const;
    bool IsEcho(const Pointer& pointer) const;
    bool StaysNewAfter(const Pointer& press) const;

    struct Click {
        Handle<Object> what{};
        std::string name{};
        Handle<UiPopupScript> window{};
        double time = -1;
    };
    struct Tap {
        bool isTap = false;  // there has been a tap, and no drag away from it since
        Vec2 place{};
        RestingFinger finger{};
        Handle<Object> button{};  // takes the clicks there now
        double newSince = -1;     // when a button last appeared there; -1 once the player has had a look
    };
    Tap last;
    Click clicked;
    double lastTime = -1;  // when the last tap ended, whatever took it
    bool isEcho = false;   // the press that is being delivered was meant for what was there before
};
