#include "GameStage.h"
#include "core/records/SecretGardenData.h"
#include "features/garden/SecretFieldEmotion.h"

using Emotion = SecretFieldEmotion;

class SecretFieldEmotionTest : public GameStage {};

TEST_F(SecretFieldEmotionTest, TheEmotionPredictsTheNextForm) {
    Open();
    constexpr std::int64_t NOW = 100 * SecretGarden::MILLI_SECONDS_PER_DAY;
    struct Case {
        int growth, points, actions;
        bool isFertilised;
        Emotion emotion;
    };
    for (const Case& each : {Case{101, 0, 0, false, Emotion::SUNNY},  // only one form can come next
                             {102, 29, 0, false, Emotion::SWEAT},
                             {102, 10, 1, false, Emotion::SWEAT},
                             {102, 10, 1, true, Emotion::SUNNY},
                             {103, 39, 0, false, Emotion::ROUND_AND_ROUND},
                             {103, 40, 0, false, Emotion::SUNNY},
                             {103, 90, 0, false, Emotion::MUSIC_NOTE},  // enough for the finest flower
                             {104, 89, 0, false, Emotion::SWEAT},
                             {105, 90, 3, false, Emotion::THREE_POINT_LEADER}}) {
        SecretGarden bed;
        bed.plantedAt = bed.lastActionAt = bed.nextGrowthAt = NOW;
        bed.flowerGrowthID = each.growth;
        bed.point = each.points;
        bed.action = each.actions;
        bed.isFertilized = each.isFertilised;
        EXPECT_EQ(int(predictedEmotion(bed, NOW)), int(each.emotion))
            << each.growth << " with " << each.points << " points";
    }
}
