#pragma once

#include "engine/draw/Text.h"

// A line of the guest book.
class GuestRow : public Component {
public:
    Handle<Text> name;
    void Init(const std::string& guest) { name->text = guest; }
};
