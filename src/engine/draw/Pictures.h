#pragma once

#include <string>

// The packed pictures. A page is read when one of its pictures is needed for the first time, or beside the
// game before that; those of a bundle wait until the bundle is opened.
struct Pictures {
    // The folder has a pictures.json. Tools and tests find the bundles' pages there, too; players download
    // them.
    static void open(const std::string& folder, bool bundlesAreThere = true);
    // To be called in each frame: takes over what was read, and reads the next page beside the game while
    // there is room, the app's own first. Where there is too little, the page that wasn't drawn for the
    // longest time goes.
    static void readAhead();
    // With it, bench/tour ends at some 400 MB in all, 90 of them the system's own libraries and 60 for
    // painting without a graphics processor. Half as much isn't enough for the farm and a few other pages:
    // whoever comes home would find it empty for a moment.
    static inline float megabytes = 200;
};
