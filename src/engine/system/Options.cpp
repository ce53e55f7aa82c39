#include "engine/system/Options.h"

#include <charconv>

#include "engine/base/DateTime.h"
#include "engine/base/Error.h"

Options& options() {
    static Options options;
    return options;
}

namespace {

template <class Number>
bool readNumber(const std::string& text, Number& number) {
    auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    return problem == std::errc() && end == text.data() + text.size();
}

void readSize(const std::string& text) {
    auto x = text.find('x');
    if (x == text.npos || !readNumber(text.substr(0, x), options().width) ||
        !readNumber(text.substr(x + 1), options().height) || options().width < 1 || options().height < 1)
        throw Error("--size takes a width and a height, like 720x1280, not " + text);
}

void readLanguage(const std::string& text) {
    if (text != "ja" && text != "en" && text != "zh_tw")
        throw Error("--language takes ja, en or zh_tw, not " + text);
    options().language = text;
}

void readSeed(const std::string& text) {
    if (!readNumber(text, options().seed)) throw Error("--seed takes a number from 0 up, not " + text);
}

}  // namespace

void readOptions(int count, char** arguments) {
    for (int i = 1; i < count; ++i) {
        std::string name = arguments[i];
        auto value = [&]() -> std::string {
            if (i + 1 == count) throw Error(name + " needs a value behind it");
            return arguments[++i];
        };
        if (name == "--content")
            options().content = value();
        else if (name == "--data")
            options().data = value();
        else if (name == "--server")
            options().server = value();
        else if (name == "--language")
            readLanguage(value());
        else if (name == "--size")
            readSize(value());
        else if (name == "--seed")
            readSeed(value());
        else if (name == "--scene")
            options().scene = value();
        else if (name == "--robot")
            options().robot = value();
        else if (name == "--headless")
            options().headless = true;
        else if (name == "--fast")
            options().fast = true;
        else if (name == "--now")
            options().now = fromIso8601(value());
        else
            throw Error(
                "there is no option " + name +
                "; there are --data DIR, --server HOST:PORT, --language ja|en|zh_tw, --size WxH, "
                "--seed N, --scene NAME, --headless, --robot FILE, --fast, --now 2026-01-31T08:30:00Z and "
                "--content DIR");
    }
}
