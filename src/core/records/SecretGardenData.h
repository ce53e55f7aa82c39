#pragma once

#include "engine/base/List.h"

// How the player pays for a seed's fertiliser, if it gets any, and what can be done for the flower.
enum class Fertiliser : int { None, Item, Jewels };
enum class FlowerCare : int { TALK = 1, TAKE_CARE, WATCH_A_VIDEO };

// A flowerbed of the secret garden. The actions that it allows are counted in windows of 24 hours from its
// sowing.
struct SecretGarden {
    static constexpr std::int64_t MILLI_SECONDS_PER_DAY = 86400000;

    int action = 0;          // actions left in the window of the last one
    int arrangeCount = 0;    // how often the current form was taken care of (FlowerCare::TAKE_CARE)
    int flowerGrowthID = 0;  // its row in the growth table; 0 when nothing grows here
    int index = 0;
    bool isFertilized = false;
    std::int64_t lastActionAt = 0;
    int movieCount = 0;  // videos watched for the current form
    std::int64_t nextGrowthAt = 0;
    std::int64_t plantedAt = 0;
    int point = 0;  // what the care is worth: it decides into what the flower grows
    int userID = 0;

    std::int64_t GetNextReloadTimeFrom(std::int64_t time) const;
    int GetActionCount(std::int64_t now) const;
    int GetMaxActionCountUntilNextStepup(std::int64_t now) const;
    int GetSecretFlowerId() const;  // the form that stands here; 0 when the bed is empty
    bool IsPlantedSomething() const { return GetSecretFlowerId() != 0; }
    bool IsGrowing() const { return IsPlantedSomething() && !CanBeHarvested(); }
    bool IsReadyToStepup(std::int64_t now) const;
    bool WillBeFinalFormAfterNextStepUp() const;  // if nobody does anything for it until then
    bool CanBeHarvested() const;
    int GetGrowingUpDecoId() const;  // what the harvest yields; 0 until the flower is fully grown
};

struct SecretGardenData {
    List<Ref<SecretGarden>> secretGardens;  // by index
};

// A flower that the player has grown.
struct SecretPictureBook {
    int flowerID = 0;
    int userID = 0;
    std::int64_t rewardReceivedAt = 0;  // 0 or less: not yet
};
struct SecretPictureBookData {
    List<Ref<SecretPictureBook>> secretPictureBooks;
    List<int> seriesCompletedIDs;  // flower series whose reward was received
};
