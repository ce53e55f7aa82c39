#include "ui/services/RewardPlace.h"

Ref<RewardPlace>& rewardPlace(MoveIconType type) {
    static Ref<RewardPlace> places[int(MoveIconType::Max)];
    Ref<RewardPlace>& place = places[int(type)];
    if (!place) place = make<RewardPlace>();
    return place;
}
