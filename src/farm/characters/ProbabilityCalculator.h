#pragma once

#include "engine/base/Log.h"
#include "engine/base/Map.h"
#include "engine/base/Random.h"

// Random decisions.
struct ProbabilityCalculator {
    static bool DetectFromPercent(float percent) { return float(randomInt(0, 1000000)) < percent * 10000; }

    // A random key, each as often as its weight says.
    template <class Key, class Weight>
    static Key DetermineFromDict(const Map<Key, Weight>& weights) {
        float rest = 0;
        for (const auto& [key, weight] : weights) rest += float(weight);
        rest = randomFloat(0, rest);
        for (const auto& [key, weight] : weights)
            if ((rest -= float(weight)) <= 0) return key;
        logError("nothing could be drawn");
        return weights.size() ? (*weights.begin()).key : Key();
    }
};
