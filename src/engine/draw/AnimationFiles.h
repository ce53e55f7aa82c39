#pragma once

#include <string>
#include <vector>

#include "engine/scene/Yaml.h"

// The definitions in content/animations, with `extends` already applied. One definition may thus come from
// several files, so Yaml::line also tells the file: use `mistake` or `fail` to name the place.
struct AnimationFiles {
    static void open(const std::string& folder);
    static const Yaml* find(const std::string& name);  // null if there is none
    static std::vector<std::string> names();
    static std::string mistake(const Yaml& at, const std::string& what);  // with file and line
    [[noreturn]] static void fail(const Yaml& at, const std::string& what);
};
