#pragma once

// Each part from 0 to 1, and not premultiplied with alpha.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
};
