#include "engine/base/Random.h"

#include <random>

static std::mt19937 chance(1);
void seedRandom(unsigned seed) { chance.seed(seed); }

int randomInt(int from, int below) {
    std::uint64_t range = below > from ? std::uint64_t(std::int64_t(below) - from) : 1;
    return int(from + std::int64_t(chance() * range >> 32));
}
float randomFloat(float from, float to) {
    return float(from + (double(to) - double(from)) * (double(chance()) / double(std::mt19937::max())));
}
