#pragma once

#include <cstdint>

struct SecretGarden;

// What a flower feels. Half of them tell how it will grow, the others nothing.
enum class SecretFieldEmotion : int {
    MUSIC_NOTE = 1,   // a bud that will be the finest flower of its kind
    SUNNY,            // the best that can come next
    LIGHT_BULB,       // something in between
    SWEAT,            // the poorest that can come next
    ROUND_AND_ROUND,  // a bud that will be the poorest flower of its kind
    EXCLAMATION,
    QUESTION,
    THREE_POINT_LEADER
};

// How the flower will grow if it is talked to as often as can be until then.
SecretFieldEmotion predictedEmotion(const SecretGarden& bed, std::int64_t now);
// What it shows now: that, or nothing that helps.
SecretFieldEmotion pickEmotion(const SecretGarden& bed, std::int64_t now);
