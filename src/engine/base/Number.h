#pragma once

#include <charconv>
#include <string>

// Reads a text that is nothing but a number. Returns false, and leaves `number` as it was, if the text isn't
// one or the number doesn't fit the type.
template <class Number>
bool readNumber(const std::string& text, Number& number) {
    Number found{};
    auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), found);
    if (problem != std::errc() || end != text.data() + text.size()) return false;
    number = found;
    return true;
}
