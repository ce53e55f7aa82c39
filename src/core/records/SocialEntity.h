#pragma once

#include <string>

#include "engine/base/List.h"
#include "engine/base/Map.h"

struct CardEntity;
struct CoreEntity;
struct DailyShopEntity;
struct DecoEntity;
struct DockData;
struct HeartEntity;
struct InboxEntity;
struct ItemEntity;
struct OrderEntity;
struct PresentEntity;
struct ProductionAnimalEntity;
struct ProductionFacilityEntity;
struct ProductionKitchenEntity;
struct ProductionTreeEntity;
struct QuestEntity;
struct TileEntity;

// How fresh a fetched list of users is.
struct ListCacheData {
    std::int64_t lastGetTime = 0;
    bool isComplete = false;  // every page was fetched

    void Invalidate();
    void SetToComplete() { isComplete = true; }
    void SetLastGetTime();  // sets `lastGetTime` to now
    bool CalcIsCurrent(std::int64_t now) const;
};

// What another player shows of themselves.
struct Profile {
    List<int> helpRequestedItemIDs = nullptr;
    int icon = 0;
    int level = 0;
    std::string name;
    std::string nameLang;
    int userId = 0;
    bool isFollowing = false, isFollowed = false, isPrivate = false;
    std::int64_t getTime = 0;
    bool isHelpRequested = false;
    List<int> selectedDressIds = nullptr;
    int prodEventBestRank = 0;
    std::int64_t lastLoginDate = 0;

    bool IsHelpingSomething() const { return helpRequestedItemIDs && helpRequestedItemIDs.size(); }
};

// How many users somebody follows, and how many follow them.
struct SocialCountData {
    int followCount = 0;
    int followerCount = 0;
    std::int64_t updatedTime = 0;  // nothing reads it
};

// Another player's farm, to look at only.
struct FarmData {
    Ref<ProductionAnimalEntity> animalList;
    Ref<CoreEntity> coreData;
    Ref<DockData> dockData;  // null until the farm is fetched
    Ref<ProductionFacilityEntity> facilityList;
    Ref<ProductionKitchenEntity> kitchenList;
    Ref<ProductionTreeEntity> treeList;
    Ref<TileEntity> tileData;
    Ref<ItemEntity> itemList;
    Ref<DecoEntity> decoList;
    Ref<CardEntity> cardList;
    Ref<OrderEntity> orderList;
    Ref<PresentEntity> presentBoxes;
    Ref<QuestEntity> questData;
    Ref<HeartEntity> heartData;
    Ref<DailyShopEntity> dailyShopList;
    Ref<InboxEntity> inbox;

    FarmData();
};

// What the client remembers of other players, so that lists can be shown again without asking the server.
struct SocialEntity {
    Ref<ListCacheData> followListCacheData = make<ListCacheData>();
    Ref<ListCacheData> followerListCacheData = make<ListCacheData>();
    Ref<ListCacheData> recentlyListCacheData = make<ListCacheData>();
    List<int> waitingForProfileDatas;  // users whose profiles are being fetched
    bool isOtherUserFarmPrivate = false;
    bool isOtherUserFarmHigherVersion = false;
    Ref<FarmData> otherUserFarm;  // the one being visited
    List<int> followerList;
    List<int> followList;            // newest first
    List<Ref<Profile>> profileList;  // least recently used first
    List<int> recentlyUserList;      // whom the player has met lately
    List<Ref<FarmData>> recommendUserFarm;
    Map<int, Ref<SocialCountData>> socialCountDict;  // by user
};
