#pragma once

// How a value gets from its beginning to its end: In starts slowly, Out ends slowly.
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
    Default = OutQuad
};
float eased(Ease ease, float part);  // both from 0 to 1
