#pragma once

#include <string>

#include "engine/base/Event.h"

enum class LogLevel { Error, Assertion, Warning, Message, Exception };
void log(LogLevel level, const std::string& text);
void logInfo(const std::string& text), logWarning(const std::string& text), logError(const std::string& text);
extern Event<std::string, std::string, LogLevel> onLog;  // text, stack trace, level; listeners may log, too
