#pragma once

#include <cstdint>
#include <string>

// What the game was started with. Only the program's beginning and tests write it.
struct Options {
    std::string content = "build/content";  // the folder of templates, pictures, tables and sounds
    std::string data;                       // the folder of the player's preferences; empty: the system's own
    std::string server;                     // the host; empty: the one that the game's settings name
    int port = 0;                           // of the server; 0: the usual one
    std::string language;                   // ja, en or zh_tw; empty: the device's
    std::string scene = "LogoScene";        // the first one
    std::string robot;                      // the script that plays instead of a person
    int width = 0, height = 0;              // of the window in pixels; 0: what suits the display
    unsigned seed = 0;                      // of the random numbers; 0: a different one each time
    bool headless = false;                  // without a window
    bool fast = false;                      // as fast as the machine allows, on a simulated clock
    std::int64_t now = 0;                   // the time at which a fast game begins, in ms since 1970; 0: now
};
Options& options();

// Reads the command line into options(). Throws Error with a sentence for the player.
void readOptions(int count, char** arguments);
