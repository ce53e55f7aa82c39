#pragma once

#include "engine/base/Func.h"
#include "engine/touch/Touchable.h"

// One line that the player can write into, with the system's keyboard and its way to write Japanese and
// Chinese; it takes what its letters can show. Writing `value` tells nobody, also from inside onChange, which
// may set the caret as well.
class TextField : public Touchable {
public:
    Handle<class Text> shows;
    Handle<Object> hint;    // shown while there is no text
    Handle<Object> cursor;  // stands at the caret while the player writes
    std::string value;
    int caret = 0;  // characters before it
    int limit = 0;  // of characters; 0 is none
    bool interactable = true;
    Func<bool(char32_t)> accepts;  // none: everything
    Event<std::string> onChange, onSelect, onDeselect, onEnd;

    void focus(bool on = true);
    bool focused() const;
    static bool isAnyFocused();  // then all keys belong to the text, with the one that ends it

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

    std::string composed;  // not yet decided on
    bool writing = false;
    double shownSince = 0;
};
