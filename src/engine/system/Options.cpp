#include "engine/system/Options.h"

#include "engine/base/DateTime.h"
#include "engine/base/Error.h"
#include "engine/base/Number.h"

Options& options() {
    static Options options;
    return options;
}

namespace {

void readServer(const std::string& text) {
    std::size_t colon = text.rfind(':');
    std::string host = text.substr(0, colon);
    bool isHost = !host.empty() && host.find_first_of("/@ ") == host.npos &&
                  (host.find(':') == host.npos || host.ends_with(']'));
    int port = 0;  // below 65535, since the server shows its web pages on the next port
    bool isPort =
        colon == text.npos || (readNumber(text.substr(colon + 1), port) && port > 0 && port < 65535);
    if (!isHost || !isPort) throw Error("--server takes HOST:PORT, like 192.168.1.20:8008, not " + text);
    options().server = host;
    options().port = port;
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

void readNow(const std::string& text) {
    try {
        options().now = fromIso8601(text);
    } catch (const Error&) {
        throw Error("--now takes a moment, like 2026-01-31T08:30:00Z, not " + text);
    }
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
            readServer(value());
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
            readNow(value());
        else
            throw Error(
                "there is no option " + name +
                "; there are --data DIR, --server HOST:PORT, --language ja|en|zh_tw, --size WxH, "
                "--seed N, --scene NAME, --headless, --robot FILE, --fast, --now 2026-01-31T08:30:00Z and "
                "--content DIR");
    }
}
