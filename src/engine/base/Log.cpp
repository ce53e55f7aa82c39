#include "engine/base/Log.h"

#include <cstdio>

#include "engine/base/StackTrace.h"

Event<std::string, std::string, LogLevel> onLog;

bool printsMessages = true;

static void print(LogLevel level, const std::string& text) {
    if (level == LogLevel::Message && !printsMessages) return;
    static const char* const names[] = {"error: ", "assertion: ", "warning: ", "", "exception: "};
    std::fprintf(stderr, "%s%s\n", names[int(level)], text.c_str());
}

static int nested = 0;
static constexpr int mostNested = 8;  // a listener that logs whenever it hears something would never end

void log(LogLevel level, const std::string& text) {
    print(level, text);
    if (nested == mostNested || !onLog.hasListeners()) return;
    bool harmless = level == LogLevel::Message || level == LogLevel::Warning;
    ++nested;
    try {
        onLog.raise(text, harmless ? "" : stackTrace(), level);
    } catch (const std::exception& e) {
        print(LogLevel::Exception, std::string("listening to the log: ") + e.what());
    }
    --nested;
}
void logInfo(const std::string& text) { log(LogLevel::Message, text); }
void logWarning(const std::string& text) { log(LogLevel::Warning, text); }
void logError(const std::string& text) { log(LogLevel::Error, text); }
