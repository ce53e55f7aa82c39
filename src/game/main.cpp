#include <cstdio>
#include <exception>

#include "engine/robot/Robot.h"
#include "engine/system/MainLoop.h"
#include "engine/system/Options.h"

static int play() {
    MainLoop::open();
    MainLoop::start();
    Handle<Robot> robot = options().robot.empty() ? nullptr : Robot::play(options().robot);
    while (!MainLoop::over() && !(robot && robot->over())) MainLoop::runFrame();
    std::string failure = robot ? robot->failure() : "";
    if (robot && !robot->over()) failure = "the game ended before the robot's script";
    MainLoop::close();
    if (!failure.empty()) std::fprintf(stderr, "%s\n", failure.c_str());
    return failure.empty() ? 0 : 1;
}

int main(int count, char** arguments) {
    try {
        readOptions(count, arguments);
        return play();
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "%s\n", problem.what());
        return 1;
    }
}
