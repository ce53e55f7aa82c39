#pragma once

#include "engine/base/Func.h"
#include "engine/touch/Touchable.h"

// A line of text that the player can edit, with the system's keyboard and input methods. Characters that
// `shows` can't display are refused. Writing `value` doesn't raise onChange. A listener of onChange may
// write `value` and `caret`.
class TextField : public Touchable {
public:
    Handle<class Text> shows;
    Handle<Object> hint;    // shown while there is no text
    Handle<Object> cursor;  // stands at the caret while the player writes
    std::string value;
    int caret = 0;  // characters before it
    int limit = 0;  // the greatest number of characters; 0: any
    bool interactable = true;
    Func<bool(char32_t)> accepts;  // none: everything
    // With the text. The end of the input raises onEnd, then onDeselect.
    Event<std::string> onChange, onSelect, onDeselect, onEnd;

    void focus(bool on = true);
    bool focused() const;
    static bool isAnyFocused();  // other code must ignore keys then, also the one that ends the input

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    void begin();
    void end();
    void hear();
    void press(int key, bool withControl);
    void insert(const std::string& text);
    void remove(int from, int count);
    bool takes(char32_t character) const;
    void placeCaret(const Pointer& pointer);
    void show();
    void showCursor();

    std::string before;    // the text when the player began to write; Escape brings it back
    std::string composed;  // what the input method shows, but the player hasn't confirmed
    bool writing = false;
    double shownSince = 0;  // when the cursor last began to blink, in real time
};
