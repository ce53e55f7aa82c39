#include "engine/robot/RobotCommand.h"

#include <iomanip>
#include <istream>
#include <optional>
#include <sstream>

#include "engine/base/Error.h"

static std::string trimmed(const std::string& text) {
    auto from = text.find_first_not_of(" \t\r"), to = text.find_last_not_of(" \t\r");
    return from == text.npos ? "" : text.substr(from, to - from + 1);
}

RobotCommand RobotCommand::read(const std::string& text, int line) {
    RobotCommand command{line, {}, {}, {}};
    std::istringstream in(trimmed(text));
    in >> command.name;
    std::getline(in >> std::ws, command.text);
    std::istringstream words(command.text);
    for (std::string word; words >> std::quoted(word);) command.words.push_back(word);
    return command;
}

std::vector<RobotCommand> RobotCommand::readAll(std::istream& in, const std::string& file,
                                                const Func<bool(const std::string& name)>& isKnown) {
    std::vector<RobotCommand> script;
    std::optional<std::size_t> start;  // of the steps to repeat
    int rounds = 1, line = 0;
    for (std::string text; std::getline(in, text);) try {
            RobotCommand command = read(text, ++line);
            if (command.name.empty() || command.name[0] == '#') continue;
            if (command.name == "repeat") {
                if (start) throw Error("the repeat before it has no end");
                start = script.size();
                rounds = int(command.number(0, "how often"));
            } else if (command.name == "end") {
                if (!start) throw Error("there is no repeat before it");
                std::vector<RobotCommand> round(script.begin() + std::ptrdiff_t(*start), script.end());
                script.resize(*start);
                start.reset();
                for (; rounds > 0; --rounds) script.insert(script.end(), round.begin(), round.end());
            } else if (isKnown(command.name)) {
                script.push_back(command);
            } else {
                throw Error("the robot knows no command " + command.name);
            }
        } catch (const Error& problem) {
            throw Error(file + ":" + std::to_string(line) + ": " + problem.what());
        }
    if (start) throw Error(file + ": the last repeat has no end");
    return script;
}

// ---- The words after the name
const std::string& RobotCommand::word(std::size_t index, const char* what) const {
    if (index >= words.size()) throw Error(std::string("it needs ") + what);
    return words[index];
}
float RobotCommand::number(std::size_t index, const char* what) const {
    std::istringstream in(word(index, what));
    float value = 0;
    if (!(in >> value) || !in.eof()) throw Error(words[index] + " is no number");
    return value;
}
bool RobotCommand::isNumber(std::size_t index) const {
    return words[index].find_first_not_of("0123456789.") == std::string::npos;
}
float RobotCommand::seconds(std::size_t index, float otherwise) const {
    return index < words.size() ? number(index, "the seconds") : otherwise;
}
