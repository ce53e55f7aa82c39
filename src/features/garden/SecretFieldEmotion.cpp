#include "features/garden/SecretFieldEmotion.h"

#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

using Emotion = SecretFieldEmotion;

static int predictedPoints(const SecretGarden& bed, std::int64_t now) {
    int talk = setting("secret_flower_talk_point");
    int fertilised = bed.isFertilized ? 2 : 1;
    return bed.point + bed.GetMaxActionCountUntilNextStepup(now) * talk * fertilised;
}

// The points that the possible next forms take, in ascending order.
static List<int> pointsOfNextForms(const SecretFlowerGrowth& growth) {
    List<int> points;
    for (int candidate : growth.next_candidates)
        if (Ref<SecretFlowerGrowth> next = SecretFlowerGrowthHolder::INSTANCE->FindById(candidate))
            points.add(next->growth_necessary_points);
    points.sort([](int a, int b) { return a < b; });
    return points;
}

Emotion predictedEmotion(const SecretGarden& bed, std::int64_t now) {
    const SecretFlowerGrowthHolder& growths = *SecretFlowerGrowthHolder::INSTANCE;
    Ref<SecretFlowerGrowth> growth = growths.FindById(bed.flowerGrowthID);
    List<int> next = growth ? pointsOfNextForms(*growth) : List<int>();
    if (!next.size()) return Emotion::THREE_POINT_LEADER;  // it is fully grown

    int points = predictedPoints(bed, now);
    logInfo("The flower will have " + std::to_string(points) + " points");
    Ref<SecretFlower> form = SecretFlowerHolder::INSTANCE->FindById(growth->secret_flower_id);
    bool isBud = form && form->IsBud();
    Ref<SecretFlowerGrowth> finest = growths.GetBestFlowerGrowth(growth->series_id);
    Ref<SecretFlowerGrowth> secondPoorest = growths.GetSecondWorstFlowerGrowth(growth->series_id);
    if (isBud && finest && finest->growth_necessary_points <= points) return Emotion::MUSIC_NOTE;
    if (next[next.size() - 1] <= points) return Emotion::SUNNY;
    if (isBud && secondPoorest && secondPoorest->growth_necessary_points > points)
        return Emotion::ROUND_AND_ROUND;
    return next.size() > 1 && next[1] > points ? Emotion::SWEAT : Emotion::LIGHT_BULB;
}

Emotion pickEmotion(const SecretGarden& bed, std::int64_t now) {
    const Emotion choices[] = {Emotion::EXCLAMATION, Emotion::QUESTION, Emotion::THREE_POINT_LEADER,
                               predictedEmotion(bed, now)};
    return choices[randomInt(0, 4)];
}
