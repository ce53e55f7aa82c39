#pragma once

#include "engine/base/Func.h"
#include "engine/touch/Touchable.h"

class TextField : public Touchable {
public:
    Handle<class Text> shows;
    std::string value;
    Func<bool(char32_t)> accepts;
    Event<std::string> onChange, onSelect, onDeselect, onEnd;
    void focus(bool on = true);
};
