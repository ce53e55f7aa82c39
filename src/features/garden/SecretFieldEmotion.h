#pragma once

#include <cstdint>

struct SecretGarden;

// What a flower feels. The first five tell how it will grow, the others nothing.
enum class SecretFieldEmotion : int {
    MUSIC_NOTE = 1,   // a bud with points for the finest flower of its kind, even if it becomes another
    SUNNY,            // the best that can come next
    LIGHT_BULB,       // something in between
    SWEAT,            // the poorest that can come next
    ROUND_AND_ROUND,  // a bud with too few points for all but the poorest flower of its kind
    EXCLAMATION,
    QUESTION,
    THREE_POINT_LEADER
};

// The emotion that tells how the flower will grow, if the player talks to it as often as possible until then.
SecretFieldEmotion predictedEmotion(const SecretGarden& bed, std::int64_t now);
// The emotion to show now: at random predictedEmotion() or one that tells nothing.
SecretFieldEmotion pickEmotion(const SecretGarden& bed, std::int64_t now);
