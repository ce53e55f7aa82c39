#pragma once

// How a value gets from its beginning to its end: In starts slowly, Out ends slowly, OutBack goes a little
// too far.
enum class Ease {
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    OutCirc,
    OutBack,
    Default = OutQuad
};
float eased(Ease ease, float part);  // both from 0 to 1
