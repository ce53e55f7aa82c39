#pragma once

#include "core/records/AccountEntities.h"

// What the server answers when it is asked for news: the ids of the current shops, events and presents, of
// which the game fetches those that are new to it, and whom the player has liked today.

struct LatestId {
    int latestId = 0;
};
struct LatestIds {
    List<int> latestIds = nullptr;
};

struct SyncEntity {
    Ref<LatestId> dailyShopData = make<LatestId>();
    Ref<FarmLikeDataEntity> farmLikeData = make<FarmLikeDataEntity>();
    Ref<LatestId> limitedShopData = make<LatestId>();
    Ref<LatestIds> syncPicnicEvents = make<LatestIds>();
    Ref<LatestId> virtualCurrencyLimitedShopData = make<LatestId>();
    Ref<LatestId> syncBonusEvent = make<LatestId>();
    Ref<LatestIds> syncLoginBonusData = make<LatestIds>();
    Ref<LatestIds> syncDressPresentData = make<LatestIds>();
    Ref<LatestIds> syncDressRentalPromotionData = make<LatestIds>();
    Ref<LatestId> syncProdEvent = make<LatestId>();  // 0 for none
};
