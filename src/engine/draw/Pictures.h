#pragma once

#include <string>

// The packed pictures. A page is read when one of its pictures is first needed, or earlier in the
// background; pages of a bundle have to wait until the bundle is opened.
struct Pictures {
    // Opens a folder with a pictures.json. For tools and tests it also has the pages of bundles
    // (`bundlesAreThere`); players download them.
    static void open(const std::string& folder, bool bundlesAreThere = true);
    // To be called in each frame. Makes textures of what was read, and reads the next page in the background
    // while there is memory left: the game's own before those of bundles, and pages with many pictures
    // first. If there is too little memory, it frees pages that weren't drawn for the longest time, their
    // full size first, but not those that a camera keeps (Camera::keepsPictures).
    static void readAhead();
    // Memory for pages on a screen of 720 pixels' width; finer ones get up to 1.6 times as much. A farm takes
    // 50 to 120 MB, depending on the screen's size, and the shop up to 60. With this limit, bench/tour ends
    // at less than 400 MB in all, some 510 at 1080x1920, of which 90 are the system's own libraries and 60
    // for painting without a graphics processor.
    static inline float mostMegabytes = 200;
};
