#include "engine/base/Random.h"

#include <random>

static std::mt19937 generator(1);
void seedRandom(unsigned seed) { generator.seed(seed); }

int randomInt(int from, int below) {
    std::uint64_t range = below > from ? std::uint64_t(std::int64_t(below) - from) : 1;
    return int(from + std::int64_t(generator() * range >> 32));
}
float randomFloat(float from, float to) {
    return float(from + (double(to) - double(from)) * (double(generator()) / double(std::mt19937::max())));
}
