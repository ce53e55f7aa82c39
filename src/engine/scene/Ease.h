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
// The part of the way that is covered after this part of the time. Both go from 0 to 1.
float eased(Ease ease, float part);
