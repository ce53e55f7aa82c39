#pragma once

#include "engine/touch/RestingFinger.h"
#include "engine/touch/TouchInput.h"

class UiPopupScript;

// The touches of the whole game, with one switch: while a story leads the player, only what carries a certain
// tag answers. Drags still reach whoever drags things, so those ask for the switch themselves.
//
// People tap twice, or on and on. That is meant for what they have seen, not for what has come under the
// finger since. So whatever comes to the place of the last tap, because it opens there or because what lay
// over it closes, takes no tap there
//   - for a moment;
//   - if it is Weighty: until the taps pause, and for longer unless one has waited for it.
// Whoever moves the finger aims at something, and is served at once. So is who goes on with the same button.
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
    static void TakeAsNew(const Object& button);  // it means something else from now on

    void Process() override;
    bool Allows(const Object& target, Touchable::Kind kind) override;
    void OnPress(Pointer& pointer) override;
    void OnRelease(Pointer& pointer) override;

private:
    void LookUnderLastTap();
    bool IsAsClicked(const Object& button) const;
    bool IsNewAt(Vec2 screen) const;
    bool IsEcho(const Pointer& pointer) const;
    bool IsBesideWhatIsNew(const Pointer& pointer) const;

    struct Click {
        Handle<Object> what{};
        std::string name{};
        Handle<UiPopupScript> window{};
        double time = -1;
    };
    struct Tap {
        bool isTap = false;  // there has been one, and no drag since
        Vec2 place{};
        RestingFinger finger{};
        Handle<Object> button{};  // what takes clicks there now
        double newSince = -1;     // that has come after the tap; otherwise -1
    };
    Tap last;
    Click clicked;
    double lastTime = -1;  // of any tap, whatever took it
    bool isEcho = false;   // the press that is being told
};
