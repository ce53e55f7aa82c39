#pragma once

#include <string>

// How fast something moves along its path, named in templates: "linear", "inCubic" or "outCubic".
struct EaseType {
    std::string type = "linear";
};

struct Easing {
    using EaseFunc = float (*)(float time, float beginning, float change, float duration);
    static EaseFunc GetEaseFunc(const EaseType& easeType);  // Error for any other name
};
