#include "engine/scene/Ease.h"

#include <cmath>

#include "engine/base/Fields.h"

NAMES(Ease, Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, OutCirc,
      OutBack)

static float power(float x, int n) {
    float product = 1;
    while (n-- > 0) product *= x;
    return product;
}
static float out(float x, int n) { return 1 - power(1 - x, n); }
static float inOut(float x, int n) { return x < 0.5f ? power(2 * x, n) / 2 : 1 - power(2 - 2 * x, n) / 2; }

// The numbers of OutBack make it overshoot by a tenth.
float eased(Ease ease, float x) {
    switch (ease) {
        case Ease::Linear: return x;
        case Ease::InQuad: return power(x, 2);
        case Ease::OutQuad: return out(x, 2);
        case Ease::InOutQuad: return inOut(x, 2);
        case Ease::InCubic: return power(x, 3);
        case Ease::OutCubic: return out(x, 3);
        case Ease::InOutCubic: return inOut(x, 3);
        case Ease::InQuart: return power(x, 4);
        case Ease::OutQuart: return out(x, 4);
        case Ease::OutCirc: return std::sqrt(1 - power(x - 1, 2));
        case Ease::OutBack: return 1 + power(x - 1, 2) * (2.70158f * (x - 1) + 1.70158f);
    }
    return x;
}
