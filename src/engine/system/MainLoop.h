#pragma once

// The life of the program, from opening the content to the last answer of the server. Tests drive it, too.
struct MainLoop {
    static void open();      // the content and the window, as options() say
    static void start();     // calls AtStart::runAll and loads the first scene
    static void runFrame();  // when it is due; a fast game waits for nothing but the server
    static bool over();      // the window was closed, or quit() was called
    static void close();     // tells the game to save itself, and lets its last requests leave
};
