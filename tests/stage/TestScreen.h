#pragma once

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <utility>

#include "app/ScreenUtil.h"
#include "engine/base/List.h"
#include "engine/base/Log.h"
#include "engine/draw/Window.h"
#include "engine/system/Content.h"
#include "engine/system/Options.h"

// Shared by the tests of whole screens: the game's content in a hidden window. Warnings and errors in the
// game's log fail the test, so that nothing goes wrong unnoticed, such as a click that throws.
class TestScreen {
protected:
    TestScreen() { complaints.clear(); }

    // SCREEN=1080x2340 chooses another screen, NOTCH=85,65 what a phone covers of it above and below.
    static void OpenWindow() {
        options().headless = true;  // no sound is heard, and no browser opens
        int width = 720, height = 1280;
        if (const char* size = std::getenv("SCREEN")) std::sscanf(size, "%dx%d", &width, &height);
        if (const char* covered = std::getenv("NOTCH"))
            std::sscanf(covered, "%f,%f", &Window::notch, &Window::homeBar);
        Window::open("test", width, height, true);
        ScreenUtil::Measure();
        Window::paintsFrames = false;  // only shots are painted
        if (std::exchange(isOpen, true)) return;
        std::filesystem::create_directories(SOURCE_DIR "/build/shots");
        onLog.add([](std::string text, std::string, LogLevel level) {
            if (level != LogLevel::Message) complaints.add(text);
        });
        openContent(CONTENT_DIR, true);
    }

    // Whether there was a warning or error with `part` in it. That one doesn't fail the test any more.
    static bool TakeComplaint(const std::string& part) {
        for (int i = 0; i < complaints.size(); ++i)
            if (complaints[i].find(part) != std::string::npos) {
                complaints.removeAt(i);
                return true;
            }
        return false;
    }
    static void ExpectNoComplaints() {
        for (const std::string& text : std::exchange(complaints, {})) ADD_FAILURE() << text;
    }

    // Keeps what is seen as build/shots/NAME.png.
    static void Shoot(const std::string& name) {
        Window::paintsFrames = true;
        Window::saveShot(SOURCE_DIR "/build/shots/" + name + ".png");
        Window::paintsFrames = false;
    }

private:
    static inline List<std::string> complaints;
    static inline bool isOpen = false;  // the suites of a program share the window
};
