#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/draw/FramePace.h"

// The game's only window. An `unseen` one is drawn in the same way into memory, and needs no display.
struct Window {
    static void open(const std::string& title, int width, int height, bool unseen);
    static void close();
    static void showIcon(const std::string& file);  // in its title bar, and among the open programs
    static void hide();                             // hides the window; the game goes on
    static bool isOpen();
    static bool isInSight();  // neither hidden nor minimised
    static Vec2 size();       // in its own points
    static Vec2 fromLogical(Vec2 point);
    static bool unseen();
    static inline bool paintsFrames = true;  // false: computed but not painted, which is much faster
    static inline FramePace pace;
    static inline float notch = 0, homeBar = 0;  // covered by the phone at the top and bottom, in units
    static inline Color surround{0, 0, 0, 1};  // what lies beside the game where the window has another shape
    static inline Color surroundStripes{0, 0, 0, 0};  // a check pattern on `surround`
    static void drawSurround();
    static Vec2 toLogical(Vec2 point);              // from the window's own points, y down
    static void saveShot(const std::string& file);  // what the scene looks like now, as PNG
};
