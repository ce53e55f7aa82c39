#pragma once

#include <initializer_list>
#include <string>

// A command for a shell, which takes each of these as one word, also a path with spaces or quotes in it.
inline std::string shellWords(std::initializer_list<std::string> words) {
    std::string command;
    for (const std::string& word : words) {
        command += command.empty() ? "'" : " '";
        for (char each : word) command += each == '\'' ? std::string("'\\''") : std::string(1, each);
        command += "'";
    }
    return command;
}
