#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "engine/base/Func.h"

// One line of a robot's script.
struct RobotCommand {
    int line = 0;
    std::string name;
    std::vector<std::string> words;
    std::string text;  // everything after the name

    static RobotCommand read(const std::string& text, int line);
    // Reads a whole script. Commands between `repeat` and `end` are in it as often as they are repeated.
    // Throws Error with file and line at the first name that the robot doesn't know, or a wrong `repeat`.
    static std::vector<RobotCommand> readAll(std::istream& in, const std::string& file,
                                             const Func<bool(const std::string& name)>& isKnown);

    // One of the words after the name. If it is missing, both throw Error: "it needs " and `what`.
    const std::string& word(std::size_t index, const char* what) const;
    float number(std::size_t index, const char* what) const;
    bool isNumber(std::size_t index) const;
    float seconds(std::size_t index, float otherwise) const;
};
