#pragma once

#include "engine/touch/Touchable.h"

class RadioGroup;
class UiButton;
class UiOnClickHandler;

// One of several choices. Its `look` keeps looking pressed while it is down; all else is up to its listeners.
class RadioButton : public Touchable {
public:
    int radioId = 0;
    Handle<RadioGroup> radioGroup;
    Handle<UiOnClickHandler> touchOverride;  // takes the clicks in its place
    Handle<UiButton> look;                   // may be none
    bool disabled = false;
    bool startDown = false;
    bool canSetUp = false;  // another click on the chosen one releases it
    Event<int> onSetDown, onSetUp;

    bool IsDown() const { return down; }
    void SetIsDown(bool to);  // tells the listeners, but not the group
    void SetDown();           // as a click would, without its sound
    void SetRadioGroup(Handle<RadioGroup> group);
    void OnClick();

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    bool down = false;
};
