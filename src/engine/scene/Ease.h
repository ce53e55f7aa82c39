#pragma once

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
float eased(Ease ease, float part);
