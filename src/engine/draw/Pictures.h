#pragma once

#include <string>

// The packed pictures. A page is read when one of its pictures is needed for the first time, or beside the
// game before that; those of a bundle wait until the bundle is opened.
struct Pictures {
    // The folder has a pictures.json. Tools and tests find the bundles' pages there, too; players download
    // them.
    static void open(const std::string& folder, bool bundlesAreThere = true);
    // To be called in each frame: takes over what was read, and reads the next page beside the game while
    // there is room, the app's own first, and those of many pictures before others: lists show several such.
    // Where there is too little, pages that weren't drawn for the longest time go, their whole size first;
    // but what home looked like last stays (Camera.h), so that it is there at once.
    static void readAhead();
    // A farm takes 50 to 120 of them, as large as the screen is, and the shop's largest page 60. With it,
    // bench/tour ends at less than 400 MB in all, 90 of them the system's own libraries and 60 for painting
    // without a graphics processor.
    static inline float megabytes = 200;
};
