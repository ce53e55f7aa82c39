#include "core/tables/TextFormat.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>
#include <cstring>

#include "engine/base/Error.h"

template <class Fraction>
static std::string shortest(Fraction number) {
    char digits[400];
    return {digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr};
}
TextArgument::TextArgument(float it) : text(shortest(it)), isNumber(true) {}
TextArgument::TextArgument(double it) : text(shortest(it)), isNumber(true) {}

// The format of a number: the least digits before the point, the decimals that are always shown, and those
// that are shown as far as they aren't 0.
struct NumberForm {
    int digits = 1, decimals = 0, moreDecimals = 0;
    bool thousands = false;
};

static NumberForm readForm(const std::string& form) {
    NumberForm result;
    char letter = form[0];
    if (letter == 'D' || letter == 'N' || letter == 'F') {
        int count = form.size() > 1 ? std::atoi(form.c_str() + 1) : letter == 'D' ? 1 : 2;
        (letter == 'D' ? result.digits : result.decimals) = std::clamp(count, 0, 99);
        result.thousands = letter == 'N';
        return result;
    }
    result.digits = 0;
    bool afterPoint = false;
    for (char c : form) {
        if (c == '.')
            afterPoint = true;
        else if (c == ',')
            result.thousands = true;
        else if (c == '0')
            ++(afterPoint ? result.decimals : result.digits);
        else if (c == '#')
            result.moreDecimals += afterPoint;
        else
            throw Error("no way to write a number: " + form);
    }
    return result;
}

static std::string formatNumber(const std::string& number, const std::string& form) {
    NumberForm as = readForm(form);
    char buffer[600];
    std::string text = number;
    if (text.find('.') != std::string::npos) {
        double value = 0;
        std::from_chars(text.data(), text.data() + text.size(), value);
        int decimals = std::min(as.decimals + as.moreDecimals, 99);
        text = {buffer,
                std::to_chars(buffer, std::end(buffer), value, std::chars_format::fixed, decimals).ptr};
    }
    bool negative = text[0] == '-';
    std::size_t point = std::min(text.find('.'), text.size());
    std::string whole = text.substr(negative, point - negative);
    std::string decimals = text.substr(std::min(point + 1, text.size()));
    while (int(decimals.size()) > as.decimals && decimals.back() == '0') decimals.pop_back();
    while (int(decimals.size()) < as.decimals) decimals += '0';
    if (whole == "0" && !as.digits) whole.clear();
    while (int(whole.size()) < as.digits) whole.insert(0, 1, '0');
    if (as.thousands)
        for (int i = int(whole.size()) - 3; i > 0; i -= 3) whole.insert(std::size_t(i), 1, ',');
    return (negative ? "-" : "") + whole + (decimals.empty() ? "" : "." + decimals);
}

// Fills one placeholder, and moves `at` from behind its opening brace to behind the closing one.
static std::string fillPlaceholder(const char*& at, std::initializer_list<TextArgument> arguments) {
    auto number = [&] {
        int value = 0;
        auto [end, problem] = std::from_chars(at, at + std::strlen(at), value);
        if (problem != std::errc()) throw Error("a placeholder without a number");
        at = end;
        return value;
    };
    int index = number(), width = 0;
    std::string form;
    while (*at == ' ') ++at;
    if (*at == ',') {
        while (*++at == ' ') {}
        width = number();
    }
    while (*at == ' ') ++at;
    if (*at == ':')
        while (*++at && *at != '}') form += *at;
    if (*at++ != '}' || index < 0 || index >= int(arguments.size())) throw Error("a placeholder for nothing");
    const TextArgument& argument = arguments.begin()[index];
    std::string text = argument.isNumber && !form.empty() ? formatNumber(argument.text, form) : argument.text;
    int missing = std::min(std::abs(width), 1000) - int(text.size());
    if (missing > 0) text.insert(width > 0 ? 0 : text.size(), std::size_t(missing), ' ');
    return text;
}

std::string fillText(const std::string& pattern, std::initializer_list<TextArgument> arguments) {
    std::string result;
    for (const char* at = pattern.c_str(); *at;) {
        if ((*at == '{' || *at == '}') && at[1] == *at) {
            result += *at;
            at += 2;
        } else if (*at == '}')
            throw Error("a brace too many");
        else if (*at == '{')
            result += fillPlaceholder(++at, arguments);
        else
            result += *at++;
    }
    return result;
}

std::string formatAmount(std::int64_t amount) { return fillText("{0:N0}", {amount}); }
