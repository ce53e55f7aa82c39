#include "engine/base/Random.h"

#include <cmath>
#include <random>

static std::mt19937 chance(1);
int randomInt(int from, int below) { return std::uniform_int_distribution<int>(from, below - 1)(chance); }
void seedRandom(unsigned seed) { chance.seed(seed); }
float randomFloat(float from, float to) {
    return std::uniform_real_distribution<float>(from, std::nextafter(to, to + 1))(chance);
}
