#pragma once

#include <string>

// The packed pictures. A page is read from the disk as soon as one of its pictures is needed, or beside the
// game before that; those of a bundle stay closed until the bundle is opened.
struct Pictures {
    static void open(const std::string& folder);  // which has a pictures.json
    static void openBundle(const std::string& name);
    static void closeBundle(const std::string& name);
};
