#include "engine/robot/Robot.h"

#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <map>
#include <sstream>

#include "engine/base/Attempt.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Memory.h"
#include "engine/base/Random.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/robot/Wanderer.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/touch/TextField.h"
#include "engine/touch/TouchHint.h"
#include "engine/touch/TouchInput.h"

COMPONENT(Robot, Component)

static constexpr float patience = 10;
static constexpr float tapSeconds = 0.05f, dragSeconds = 0.5f;

// ---- the script
Robot::Run Robot::find(const std::string& name) {
    static const std::map<std::string, Run> all = {
        {"wait", &Robot::Wait},     {"gone", &Robot::Gone},       {"tap", &Robot::Tap},
        {"hold", &Robot::Hold},     {"drag", &Robot::Drag},       {"type", &Robot::Type},
        {"wheel", &Robot::Wheel},   {"key", &Robot::Key},         {"sleep", &Robot::Sleep},
        {"expect", &Robot::Expect}, {"print", &Robot::Print},     {"tree", &Robot::Tree},
        {"shot", &Robot::Shot},     {"follow", &Robot::Follow},   {"pass", &Robot::Pass},
        {"date", &Robot::Date},     {"measure", &Robot::Measure}, {"roam", &Robot::Roam},
        {"back", &Robot::Back}};
    auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

static const std::string STANDARD_INPUT = "-";

Handle<Robot> Robot::play(const std::string& file) {
    std::vector<Command> script;
    if (file != STANDARD_INPUT) {
        std::ifstream in(file);
        if (!in) throw Error("the robot can't read " + file);
        script = Command::readAll(in, file, [](const std::string& name) { return bool(find(name)); });
    }
    auto object = newObject("Robot");
    keepAcrossScenes(*object);
    auto robot = object->add<Robot>();
    robot->file = file;
    robot->script = script;
    robot->start(file == STANDARD_INPUT ? robot->Listen() : robot->Play());
    return robot;
}

Routine Robot::Do(Command command) {
    try {
        Run run = find(command.name);
        if (!run) throw Error("the robot knows no such command");
        co_await (this->*run)(command);
    } catch (const std::exception& reason) {
        problem = file + ":" + std::to_string(command.line) + ": " + command.name + " " + command.text +
                  ": " + reason.what();
    }
}

// Waits for the next line within a frame, so the game stands still between the commands.
Routine Robot::Listen() {
    std::string text;
    for (int line = 1; std::getline(std::cin, text); ++line) {
        co_await Do(Command::read(text, line));
        std::cout << (problem.empty() ? "done" : problem) << std::endl;
        problem.clear();
    }
    ended = true;
}

Routine Robot::Play() {
    for (std::size_t i = 0; i < script.size() && problem.empty(); ++i) co_await Do(script[i]);
    if (!problem.empty()) {
        attempt("saving the screen", [&] {  // there may be no folder for it
            std::string shot = std::filesystem::temp_directory_path() /
                               (std::filesystem::path(file).stem().string() + "-failed.png");
            Window::saveShot(shot);
            problem += "\nThe screen at that moment: " + shot;
        });
    }
    ended = true;
}

// ---- its commands
// After its last event, a command waits for two frames: the first begins with the event and draws what it
// changes, so that the next command finds that.

// Waits until `obstacle` returns an empty text, and throws Error with its last text if that takes too long.
Routine Robot::Until(Func<std::string()> obstacle, float seconds) {
    double deadline = frame.time + seconds;
    for (std::string reason; !(reason = obstacle()).empty();) {
        if (frame.time >= deadline) throw Error(reason);
        co_await nextFrame();
    }
}

static std::string missing(const std::string& path) {
    if (findSeen(path)) return "";
    return path + (existsActive(path) ? " can't be seen" : " isn't there");
}

Routine Robot::Wait(Command command) {
    std::string path = command.word(0, "a name");
    co_await Until([path] { return missing(path); }, command.seconds(1, patience));
}

Routine Robot::Gone(Command command) {
    std::string path = command.word(0, "a name");
    co_await Until([path] { return existsActive(path) ? path + " is still there" : ""; },
                   command.seconds(1, patience));
}

Routine Robot::Touch(std::vector<Vec2> way, float holdSeconds, float moveSeconds) {
    Hand::moveMouse(way[0]);
    co_await nextFrame();
    Hand::pressMouse(way[0], true);
    co_await seconds(holdSeconds);
    for (std::size_t i = 1; i < way.size(); ++i)
        for (double start = frame.time; frame.time < start + moveSeconds;) {
            co_await nextFrame();
            float part = std::min(float((frame.time - start) / moveSeconds), 1.f);
            Hand::moveMouse(way[i - 1] + (way[i] - way[i - 1]) * part);
        }
    if (way.size() > 1) co_await seconds(tapSeconds);  // so that a dragged list doesn't glide on
    Hand::pressMouse(way.back(), false);
    co_await nextFrame();
    co_await nextFrame();
}

static std::string whyNotTappable(const std::string& path) {
    std::string reason = missing(path);
    if (!reason.empty()) return reason;
    std::string other = tapObstacle(*findSeen(path));
    return other.empty() ? "" : other + " would get it";
}

Routine Robot::Tap(Command command) {
    if (command.words.size() == 2) {
        Vec2 at{command.number(0, "a place"), command.number(1, "a place")};
        co_await Touch({at}, tapSeconds, 0);
        co_return;
    }
    command.words.push_back(std::to_string(tapSeconds));
    co_await Hold(command);
}

static bool readPoint(const std::string& text, Vec2& point) {
    char comma = 0;
    std::istringstream in(text);
    return in >> point.x >> comma >> point.y && comma == ',' && in.eof();
}

Routine Robot::Hold(Command command) {
    constexpr float LOOKING = 0.5f;  // seconds: buttons that have just appeared ignore quick taps
    std::string path = command.word(0, "a name or point");
    float time = command.number(1, "the seconds");
    Vec2 at;
    if (!readPoint(path, at)) {
        co_await seconds(LOOKING);
        co_await Until([path] { return whyNotTappable(path); }, patience);
        at = screenPlace(*findSeen(path));
    }
    co_await Touch({at}, time, 0);
}

// Drags over all places that the command names. A number among them is the seconds from one to the next.
Routine Robot::Drag(Command command) {
    std::vector<Vec2> way;
    float time = dragSeconds;
    for (std::size_t i = 0; i < command.words.size(); ++i) {
        if (command.isNumber(i)) {
            time = command.number(i, "the seconds");
            continue;
        }
        std::string each = command.words[i];
        Vec2 at;
        if (!readPoint(each, at)) {
            co_await Until([each] { return missing(each); }, patience);
            at = screenPlace(*findSeen(each));
        }
        way.push_back(at);
    }
    if (way.size() < 2) throw Error("it needs two names or points");
    co_await Touch(way, tapSeconds, time);
}

Routine Robot::Follow(Command command) {
    constexpr float THINKING = 0.3f;
    Vec2 nowhere{screenSize().x / 2, screenSize().y / 8};
    std::string path = command.word(0, "a name");
    for (double deadline = frame.time + command.seconds(1, patience); !findSeen(path);) {
        if (frame.time >= deadline) throw Error(missing(path));
        std::vector<Vec2> way = service<TouchHint>().Way();
        if (way.empty()) way.push_back(nowhere);
        co_await Touch(way, tapSeconds, dragSeconds);
        co_await seconds(THINKING);
    }
}

// One random step. What it touches is printed, so that others can go the same way.
Routine Robot::Stray() {
    Wanderer::Step step = Wanderer::next();
    std::printf("%.0f,%.0f %.0f,%.0f %s\n", step.from.x, step.from.y, step.to.x, step.to.y,
                step.what.c_str());
    if (step.from == step.to) {
        co_await Touch({step.from}, tapSeconds, 0);
    } else
        co_await Touch({step.from, step.to}, tapSeconds, dragSeconds);
}

Routine Robot::Roam(Command command) {
    constexpr float away = 30, lost = 120;
    std::string home = command.word(0, "a name");
    for (double end = frame.time + command.seconds(1, away); frame.time < end;) {
        for (double turn = frame.time + away; frame.time < turn;) co_await Stray();
        for (double patienceEnds = frame.time + lost; !findSeen(home);) {
            if (frame.time >= patienceEnds) throw Error("there is no way back to " + home);
            if (randomInt(0, 2) && sceneName() != "TitleScene") {  // there, the key offers to end the game
                Hand::pressKey("back");
                co_await seconds(1);
            } else
                co_await Stray();
        }
    }
}

Routine Robot::Wheel(Command command) {
    Hand::turnWheel(command.number(0, "the steps"));
    co_await nextFrame();
    co_await nextFrame();
}

Routine Robot::Type(Command command) {
    auto field = TouchInput::current().selected();
    if (!field || !field->get<TextField>()) throw Error("no text field has the focus");
    Hand::type(command.text);
    co_await nextFrame();
    co_await nextFrame();
}

Routine Robot::Key(Command command) {
    Hand::pressKey(command.text);
    co_await nextFrame();
    co_await nextFrame();
}

Routine Robot::Back(Command command) {
    constexpr float LOST = 120, THINKING = 0.5f;
    std::string path = command.word(0, "a name");
    double quiet = double(command.number(1, "the seconds"));
    for (double start = frame.time, leftAt = start; frame.time < leftAt + quiet; co_await nextFrame()) {
        std::string obstacle = whyNotTappable(path);
        if (obstacle.empty()) continue;
        if (frame.time >= start + LOST) throw Error(obstacle);
        Hand::pressKey("back");
        co_await seconds(THINKING);
        leftAt = frame.time;
    }
}

Routine Robot::Sleep(Command command) { co_await seconds(command.number(0, "the seconds")); }

static std::int64_t millisecondsIn(const std::string& unit) {
    constexpr std::int64_t MINUTE = 60000;
    static const std::map<std::string, std::int64_t> all = {
        {"minute", MINUTE}, {"hour", 60 * MINUTE}, {"day", 24 * 60 * MINUTE}};
    auto found = all.find(unit.ends_with('s') ? unit.substr(0, unit.size() - 1) : unit);
    if (found == all.end()) throw Error(unit + " is no unit of time; take minutes, hours or days");
    return found->second;
}

Routine Robot::Pass(Command command) {
    float amount = command.number(0, "a number");
    std::int64_t unit = millisecondsIn(command.word(1, "minutes, hours or days"));
    driveDeviceTime(deviceTime() + std::llround(double(amount) * double(unit)));
    co_await nextFrame();
}

Routine Robot::Date(Command command) {
    driveDeviceTime(fromIso8601(command.text));
    co_await nextFrame();
}

Routine Robot::Expect(Command command) {
    std::string path = command.word(0, "a name and a text");
    std::istringstream rest(command.text);
    std::string skipped, text;
    std::getline(rest >> std::quoted(skipped) >> std::ws, text);
    co_await Until(
        [path, text] {
            std::string reason = missing(path);
            if (!reason.empty()) return reason;
            std::string shown = shownText(*findSeen(path));
            return shown.find(text) != shown.npos ? "" : "it shows \"" + shown + "\"";
        },
        patience);
}

Routine Robot::Print(Command command) {
    std::string path = command.word(0, "a name");
    co_await Until([path] { return missing(path); }, patience);
    std::printf("%s\n", shownText(*findSeen(path)).c_str());
}

Routine Robot::Tree(Command command) {
    if (command.text.empty()) {
        std::printf("%s", listTree().c_str());
        co_return;
    }
    std::string path = command.words[0];
    co_await Until([path] { return missing(path); }, patience);
    std::printf("%s", listTree(*findSeen(path)).c_str());
}

Routine Robot::Shot(Command command) {
    Window::saveShot(command.word(0, "a file"));
    co_return;
}

void Robot::OnUpdate() { longestFrame = std::max(longestFrame, frame.realSeconds); }

Routine Robot::Measure(Command command) {
    int lacking = DrawnScene::framesLackingPictures();
    std::printf("%6.2f s  %4.0f ms  %4d incomplete  %4d MB  %s\n", frame.realTime - measuredAt,
                longestFrame * 1000, lacking - lackedBefore, megabytesInUse(), command.text.c_str());
    lackedBefore = lacking;
    measuredAt = frame.realTime;
    longestFrame = 0;
    co_return;
}
