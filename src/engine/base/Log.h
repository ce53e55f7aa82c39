#pragma once

#include <string>

#include "engine/base/Event.h"

// What the game notes down: for people on the terminal, and for whoever listens.
enum class LogLevel { Error, Assertion, Warning, Message, Exception };
void log(LogLevel level, const std::string& text);
extern bool printsMessages;  // false: the terminal gets only what went wrong; listeners hear all
void logInfo(const std::string& text);
void logWarning(const std::string& text);
void logError(const std::string& text);
extern Event<std::string, std::string, LogLevel> onLog;  // text, stack trace, level; listeners may log, too
