#pragma once

#include <string>

#include "engine/base/Event.h"

// The log: entries go to the terminal and to the listeners of `onLog`.
enum class LogLevel { Error, Assertion, Warning, Message, Exception };
void log(LogLevel level, const std::string& text);
extern bool printsMessages;  // false: LogLevel::Message isn't printed, but listeners still get it
void logInfo(const std::string& text);
void logWarning(const std::string& text);
void logError(const std::string& text);
extern Event<std::string, std::string, LogLevel> onLog;  // text, stack trace, level; listeners may log, too
