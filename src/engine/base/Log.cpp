#include "engine/base/Log.h"

#include <cstdio>

Event<std::string, std::string, LogLevel> onLog;
void log(LogLevel level, const std::string& text) {
    static const char* names[] = {"error", "assertion", "warning", "", "exception"};
    std::fprintf(stderr, "%s%s%s\n", names[int(level)], level == LogLevel::Message ? "" : ": ", text.c_str());
    onLog.raise(text, "", level);
}
void logInfo(const std::string& text) { log(LogLevel::Message, text); }
void logWarning(const std::string& text) { log(LogLevel::Warning, text); }
void logError(const std::string& text) { log(LogLevel::Error, text); }
