#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <type_traits>

// What a placeholder of a text stands for: a number or a text.
struct TextArgument {
    TextArgument(const std::string& it) : text(it) {}
    TextArgument(const char* it) : text(it) {}
    template <class Whole>
        requires std::is_integral_v<Whole>
    TextArgument(Whole it) : text(std::to_string(it)), isNumber(true) {}
    TextArgument(float it);
    TextArgument(double it);
    std::string text;  // as shown without a format; for a number the shortest text with the same value
    bool isNumber = false;
};

// Fills the placeholders of a text: {0} and so on, with a width as in {0,5} and a form as in {0:D2}, {0:N0},
// {0:F1} or {0:#,0.00}. Doubled braces stand for single ones. Throws when the text is no such pattern or asks
// for more than there is.
std::string fillText(const std::string& pattern, std::initializer_list<TextArgument> arguments);

// An amount as players read it, such as "1,000".
std::string formatAmount(std::int64_t amount);
