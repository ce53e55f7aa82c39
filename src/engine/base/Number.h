#pragma once

#include <charconv>
#include <string>

// Whether the whole text is one number that fits; `number` keeps its value otherwise.
template <class Number>
bool readNumber(const std::string& text, Number& number) {
    Number found{};
    auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), found);
    if (problem != std::errc() || end != text.data() + text.size()) return false;
    number = found;
    return true;
}
