#include <climits>

#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/records/AccountEntities.h"
#include "core/records/BonusData.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DockData.h"
#include "core/records/InboxEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/OrderEntity.h"
#include "core/records/PicnicEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SocialEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/records/TileEntity.h"
#include "core/records/WelcomePackageData.h"
#include "core/services/FarmCharacters.h"
#include "core/services/RewardedVideos.h"
#include "core/services/ServerCalls.h"
#include "core/services/TutorialState.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SettingHolder.h"

using Features = PlayerTest;
using U = UserDataManager;

static void addSetting(const std::string& key, int value) {
    SettingHolder::INSTANCE->rows.add(make<Setting>(key, value));
    SettingHolder::Install(SettingHolder::INSTANCE);
}
static std::int64_t now() { return CommonUtil::DeviceTime(); }

// ---- The new player

TEST_F(Features, ANewPlayerStartsWithAFarm) {
    addSetting("initial_coin", 600);
    addSetting("initial_jewel", 30);
    U::InitUserData();
    EXPECT_EQ(U::GetLevel(), 1);
    EXPECT_EQ(U::GetCoin(), 600);
    EXPECT_EQ(U::GetFreeJewel(), 30);
    EXPECT_EQ(U::GetUserId(), -1);
    EXPECT_EQ(U::GetFarmName(), "ごゆるり農場");
    EXPECT_EQ(GameData::INSTANCE->presentBoxes->num_received, 1);
    EXPECT_EQ(GameData::INSTANCE->localSaveData->vol_bgm, 0.75f);
    EXPECT_TRUE(U::GetSecretFlowerbedStepUpNotificationEnabled() && U::GetProdEventShowRanking());
    EXPECT_EQ(U::GetTileDataList().size(), 5);
    EXPECT_TRUE(U::GetTileDataList()[0]->flip);
    EXPECT_EQ(U::GetTileDataList()[4]->decoId, 1030100);
}

TEST_F(Features, BoxesComeInTheirTurn) {
    Install<BoxHolder>(
        R"({"id":1,"lottery_num":1,"lottery_quest_num":4}, {"id":2,"lottery_num":3}, {"id":3})");
    PresentEntity& presents = *GameData::INSTANCE->presentBoxes;
    presents.num_received = 5;
    U::CalcNextBoxId(false, false);
    EXPECT_EQ(U::GetNextPresentBoxId(), 2);
    presents.num_received = 3;
    U::CalcNextBoxId(false, true);
    EXPECT_EQ(U::GetNextPresentBoxId(), 1);
    EXPECT_EQ(presents.num_received, 4);
    U::CalcNextBoxId(true, false);
    EXPECT_EQ(U::GetQuestBoxId(), -1);
    presents.num_received_quest = 3;
    U::CalcNextBoxId(true, false);
    EXPECT_EQ(U::GetQuestBoxId(), 1);
}

TEST_F(Features, TheTutorialBringsOrdersAndAPresent) {
    Install<ProductionItemHolder>(R"({"id":1,"order_coin":33,"order_xp":7})");
    for (const char* key : {"tutorial_order_item1", "tutorial_order_item2", "tutorial_order_item3"})
        addSetting(key, 1);
    addSetting("tutorial_present_deco1", 20);
    addSetting("tutorial_present_deco2", 22);
    addSetting("tutorial_present_deco4", 9);
    addSetting("tutorial_present_coin", 30);
    U::InitTutorialOrders();
    Ref<OrderData> order = U::GetOrderData(2);
    EXPECT_EQ(order->id, INT_MAX - 2);
    EXPECT_EQ(order->coin, 33);
    EXPECT_EQ(order->xp, 7);
    EXPECT_TRUE(order->CheckUnlocked());
    Install<BoxHolder>(R"({"id":1,"lottery_num":1,"coin_min":5,"coin_max":9})");
    U::CalcNextBoxId(false, true);
    U::InitTutorialPresent();
    Ref<PresentBox> box = U::GetPresentBoxes()[0];
    EXPECT_EQ(box->coinMax, 30) << "the tutorial's box has the coins of the settings";
    EXPECT_EQ(toJson(box->items), R"([{"presentAmount":1,"presentCode":20,"presentType":202},)"
                                  R"({"presentAmount":1,"presentCode":22,"presentType":202},)"
                                  R"({"presentAmount":30,"presentCode":0,"presentType":102}])");
}

TEST_F(Features, LanguagesAreReadByNameOrNumber) {
    struct Case {
        const char* text;
        bool known;
        Lang lang;
    };
    for (const Case& each : {Case{"JA", true, Lang::JA},
                             {"2", true, Lang::ZH_TW},
                             {"ja", false, Lang::EN},
                             {"", false, Lang::EN},
                             {"7", false, Lang::EN}}) {
        Lang lang;
        EXPECT_EQ(U::ConvertStringToLang(each.text, lang), each.known) << each.text;
        EXPECT_EQ(lang, each.lang) << each.text;
    }
    U::SetFarmNameLang(Lang::ZH_TW);
    EXPECT_EQ(U::GetFarmNameLang(), Lang::ZH_TW);
    EXPECT_EQ(U::GetFarmNameLangString(), "ZH_TW");
}

TEST_F(Features, HelpPagesOfFinishedStoriesCountAsSeen) {
    Install<EventScriptHolder>(R"({"id":1,"event_group_id":5,"action_type":203,"specified_id":9},
        {"id":2,"event_group_id":5,"action_type":203,"specified_id":4}, {"id":3,"event_group_id":6,"action_type":203,"specified_id":1},
        {"id":4,"event_group_id":5,"action_type":201,"specified_id":2})");
    EXPECT_EQ(U::CreateListOfSeenPopupIds(EventScript::ACTION_HELP).size(), 0);
    U::SetStoryToDone(5);
    U::SetStoryToDone(77);
    EXPECT_EQ(toJson(U::CreateListOfSeenPopupIds(EventScript::ACTION_HELP)), "[4,9]");
}

TEST_F(Features, LockedGoodsDontCountForTheInboxsBadge) {
    Install<ProductionItemHolder>(R"({"id":1,"unlock_lv":3})");
    U::SetLevel(1);
    List<Ref<Inbox>> inboxes = GameData::INSTANCE->inboxData->inboxes;
    auto add = [&](PresentType type, int code) {
        Ref<Inbox> inbox = make<Inbox>();
        inbox->presentType = type;
        inbox->presentCode = code;
        inboxes.add(inbox);
    };
    EXPECT_FALSE(U::CollectableInboxItemsMoreThanZero());
    add(PresentType::ITEM, 1);
    EXPECT_FALSE(U::CollectableInboxItemsMoreThanZero());
    add(PresentType::ITEM, 7);  // a tool, which no level locks
    EXPECT_TRUE(U::CollectableInboxItemsMoreThanZero());
}

// ---- Orders

TEST_F(Features, ATrashedOrderLeavesItsSlotEmpty) {
    Ref<OrderData> first = U::CreateAndAddReplaceOrderData(4, 1, 2, 3, 5000, {});
    Ref<OrderData> second = U::CreateAndAddReplaceOrderData(5, 1, 2, 3, 5000, {});
    EXPECT_EQ(second->id, first->id + 1);
    U::TrashOrderData(4);
    U::TrashOrderData(9);
    EXPECT_FALSE(U::GetOrderData(4));
    EXPECT_EQ(toJson(U::GetOrderDataDict()).substr(0, 9), R"({"4":null)");
    EXPECT_FALSE(U::GetOrderDataDict().has(9));
    first->orderId = 9;
    U::UpdateOrderData(first);
    EXPECT_FALSE(U::GetOrderData(9));
    U::RemoveOrderData(4);
    EXPECT_EQ(U::GetOrderDataDict().size(), 1);
}

TEST_F(Features, AnOrderBonusHoldsUntilItsEnd) {
    struct Tutorial : TutorialState {
        bool IsTutorial() const override { return true; }
    };
    auto rates = [](std::int64_t at) {  // in tenths: 10 is the pay without a bonus
        return std::pair(U::GetCurrentOrderXpBonusRate(at), U::GetCurrentOrderCoinBonusRate(at));
    };
    GameData::INSTANCE->bonusData = nullptr;
    EXPECT_EQ(rates(1000), std::pair(10, 10));
    GameData::INSTANCE->bonusData = make<BonusData>(1, 15, 1000, 4000, 2);
    EXPECT_EQ(rates(999), std::pair(10, 10));
    EXPECT_EQ(rates(1000), std::pair(10, 15));
    EXPECT_EQ(U::GetOrderBonusRemainingTime(1500), 2.5f);
    EXPECT_EQ(rates(4000), std::pair(10, 10));
    EXPECT_EQ(U::GetOrderBonusRemainingTime(4000), 0);
    provided<TutorialState> = make<Tutorial>();
    EXPECT_EQ(rates(1000), std::pair(10, 10));
    provided<TutorialState> = nullptr;
}

// ---- Quests, videos, special items

TEST_F(Features, FreePlacesGetQuestsThatAreNotOnTheBoardYet) {
    Install<QuestHolder>(R"({"id":1,"enabled":true,"random_quest":true,"unlock_lv":0,"required_num":5},
        {"id":2,"enabled":true,"random_quest":true,"unlock_lv":0,"required_num":7},
        {"id":3,"enabled":true,"random_quest":true,"unlock_lv":9},
        {"id":4,"enabled":true,"random_quest":false,"unlock_lv":0})");
    Ref<QuestData> held = GameData::INSTANCE->questData->quests.add(make<QuestData>());
    held->id = 1;
    held->index = 1;
    U::FillQuestPlaces();
    ASSERT_EQ(U::GetQuestData().size(), 2) << "level and type allow no third quest";
    EXPECT_EQ(U::FindQuestDataByIndex(0)->id, 2);
    EXPECT_EQ(U::FindQuestDataByIndex(0)->goal, 7);
    EXPECT_EQ(U::FindQuestDataByIndex(1), held);
    EXPECT_FALSE(U::DrawQuest());
    held->id = 99;  // the tables have no such quest any more
    U::FillQuestPlaces();
    EXPECT_EQ(held->id, 1);
}

TEST_F(Features, NewQuestsFitTheLevelAndTheFarm) {
    Install<QuestHolder>(R"({"id":1,"enabled":true,"random_quest":true,"type":1,"unlock_lv":1},
        {"id":2,"enabled":true,"random_quest":true,"type":1,"unlock_lv":8},
        {"id":3,"enabled":true,"random_quest":true,"type":100,"unlock_lv":10},
        {"id":4,"enabled":true,"random_quest":true,"type":2,"required_id":1030300,"unlock_lv":15})");
    addSetting("quest_choice", 1);
    GameData::INSTANCE->coreData->playerLevel = 20;
    EXPECT_EQ(U::DrawQuest()->id, 2) << "without a pier and sheep, the newest of the others";
    GameData::INSTANCE->dockData->dock->unlocked = true;
    EXPECT_EQ(U::DrawQuest()->id, 3);
}

TEST_F(Features, VideoQuestsPauseWhenWatchedTooOften) {
    Install<QuestHolder>(
        R"({"id":1,"enabled":true,"type":999,"reward_coin":5}, {"id":2,"enabled":true,"type":1})");
    addSetting("coin_video_quest_limit_per_interval", 2);
    List<Ref<QuestData>>& quests = GameData::INSTANCE->questData->rewardVideoQuests;
    for (int id : {1, 2}) {
        Ref<QuestData> quest = make<QuestData>();
        quest->id = id;
        quest->watchCountRefreshedAt = now() + 60000;
        quests.add(quest);
    }
    EXPECT_EQ(U::GetAvailableRewardQuestInstances().size(), 1);
    quests[0]->watchCount = 2;
    EXPECT_FALSE(U::GetAvailableRewardQuestInstances());
    EXPECT_FALSE(U::IsAvailableVideoQuest(1));
    quests[0]->watchCountRefreshedAt = now();
    EXPECT_TRUE(U::IsAvailableVideoQuest(1));
    quests = nullptr;
    EXPECT_FALSE(U::AreRewardVideoQuestsAvailable() || U::FindRewardVideoQuestData(1) ||
                 U::GetRewardQuestInstances());
}

TEST_F(Features, AVideoNeedsAnUnreachedLimitAndAnAvailableVideo) {
    struct NoFilm : RewardedVideos {
        bool AreRewardVideosAvailable() const override { return false; }
    };
    RewardVideosEntity& videos = *GameData::INSTANCE->rewardVideoCountLimitData;
    EXPECT_FALSE(U::CanWatchRewardVideo(RewardVideoType::DOCK_LOAD));
    videos.enabled = true;
    EXPECT_TRUE(U::CanWatchRewardVideo(RewardVideoType::DOCK_LOAD));
    videos.orderShorten = make<RewardVideoCountLimit>();
    for (int i = 0; i < 2; ++i) U::AddToRewardVideoCount(RewardVideoType::ORDER_SHORTEN, now());
    EXPECT_FALSE(U::CanWatchRewardVideo(RewardVideoType::ORDER_SHORTEN));
    provided<RewardedVideos> = make<NoFilm>();
    EXPECT_FALSE(U::CanWatchRewardVideo(RewardVideoType::DOCK_LOAD));
    provided<RewardedVideos> = nullptr;
}

TEST_F(Features, OnlyASpecialItemThatThePlayerHasTakesEffect) {
    U::UseSpecialItem(7, 1);
    EXPECT_EQ(U::GetSpecialItemStatus().size(), 0);
    U::AddItem(7, 1, false);
    std::int64_t before = now();
    U::UseSpecialItem(7, 1);
    Ref<SpecialItemStatus> status = U::GetSpecialItemStatus()[7];
    EXPECT_GE(status->startTime, before);
    EXPECT_EQ(status->endTime - status->startTime, 48 * 3600000);
}

// ---- Other players

TEST_F(Features, TheProfilesUsedLastStay) {
    addSetting("social_data_cache_time", 600);
    addSetting("social_data_cache_profile_max", 4);
    auto add = [](int id, int secondsAgo) {
        Ref<Profile> profile = make<Profile>();
        profile->userId = id;
        profile->getTime = now() - secondsAgo * 1000;
        U::GetSocialProfileList().add(profile);
    };
    auto cached = [] {
        List<int> ids;
        for (const Ref<Profile>& profile : U::GetSocialProfileList()) ids.add(profile->userId);
        return toJson(ids);
    };
    add(1, 600);
    add(2, 590);
    add(3, 0);
    add(4, 0);
    add(5, 0);
    U::RemoveOldOtherProfileDatas();
    EXPECT_EQ(cached(), "[2,3,4,5]");
    GameData::INSTANCE->social->waitingForProfileDatas.add(8);
    EXPECT_EQ(toJson(U::GetNonCachedProfileDataIdList({3, 9, 8, 2, 9})), "[9]");
    EXPECT_EQ(cached(), "[4,5,3,2]");
    U::MakeRoomInProfileCacheForNewDatas(2);
    EXPECT_EQ(cached(), "[3,2]");
    U::MakeRoomInProfileCacheForNewDatas(99);
    EXPECT_EQ(cached(), "[]");
}

TEST_F(Features, FollowsAreCounted) {
    GameData::INSTANCE->coreData->userId = 5;
    U::AddFollowToCache(8);
    GameData::INSTANCE->social->socialCountDict.set(5, make<SocialCountData>(3, 0));
    U::AddFollowToCache(9);
    EXPECT_EQ(toJson(U::GetFollowList()), "[9,8]");
    EXPECT_EQ(U::GetPlayerSocialCount()->followCount, 4);
    U::RemoveFollowFromCache(8);
    EXPECT_EQ(toJson(U::GetFollowList()), "[9]");
    addSetting("social_data_cache_time", 600);
    EXPECT_FALSE(U::ArePlayerSocialCountsValid());
    GameData::INSTANCE->social->followListCacheData->SetLastGetTime();
    GameData::INSTANCE->social->followerListCacheData->SetLastGetTime();
    EXPECT_TRUE(U::ArePlayerSocialCountsValid());
    U::InvalidateFollowerListCache();
    EXPECT_FALSE(U::ArePlayerSocialCountsValid());
    U::OtherUserFollow(9);  // isn't cached: nothing happens
    EXPECT_FALSE(U::IsFollowing(9));
    GameData::INSTANCE->social->followerList.add(9);
    EXPECT_TRUE(U::IsFollowed(9));

    for (auto [saved, used] : {std::pair(0, 1), {6, 6}, {7, 1}, {-1, 1}}) {
        GameData::INSTANCE->localSaveData->socialDefaultSortType = saved;
        EXPECT_EQ(U::GetDefaultSocialSortType(), used) << saved;
    }
}

TEST_F(Features, LikesEndAtTheirLimit) {
    EXPECT_FALSE(U::HaveLikesRemaining());
    addSetting("farm_like_limit", 2);
    GameData::INSTANCE->farmLikeData->userIDs.add(4);
    EXPECT_TRUE(U::HaveLikesRemaining() && U::HaveLikedUser(4));
    GameData::INSTANCE->farmLikeData->userIDs.add(5);
    EXPECT_EQ(U::CalcRemLikes(), 0);
}

TEST_F(Features, WithoutAVisitedFarmThereAreNoRecordsOfIt) {
    U::InitRecommendFarm();
    PlacedDeco deco{20, 1, 2};
    EXPECT_FALSE(U::OtherUserFarmDataExists() || U::IsOtherUserUnderBuild(deco) ||
                 U::IsOtherUserExpansion(1));
    EXPECT_FALSE(U::GetOtherUserProductionTreeData(deco) || U::GetOtherUserFarmDataList());
    GameData::INSTANCE->social->recommendUserFarm.add(make<FarmData>());
    U::InitRecommendFarm();
    U::SetOtherUserId(8);
    EXPECT_EQ(U::GetOtherUserId(), 8);
    EXPECT_EQ(U::GetOtherUserProductionBuildStartTime(deco), U::NO_TIME);
    U::ResetOtherUserFarmData();
    EXPECT_EQ(U::GetOtherUserId(), 0);
}

TEST_F(Features, WithoutAnOfferWelcomePacksCountAsSeen) {
    GameData::INSTANCE->welcomePackageData = nullptr;
    EXPECT_TRUE(U::GetWelcomePackSeen());
    GameData::INSTANCE->welcomePackageData = make<WelcomePackageData>();
    EXPECT_TRUE(U::GetWelcomePackSeen());
    GameData::INSTANCE->welcomePackageData->statusList.add(make<WelcomePackageStatus>());
    EXPECT_FALSE(U::GetWelcomePackSeen());
    U::SetWelcomePacksSeen();
    EXPECT_TRUE(U::GetWelcomePackSeen());
    U::SetWelcomePackageStatusPurchased(9);  // there is no such pack, which is only logged
    U::SetWelcomePackageStatusPurchased(0);
    EXPECT_TRUE(U::FindWelcomePackageStatus(0)->purchased);
    EXPECT_FALSE(U::FindLimitedShopGroup(3) || U::FindLimitedShopGroup("x") ||
                 U::FindVirtualCurrencyShopItem(3));
    EXPECT_EQ(U::GetIapProductCostText("x"), "");
}

// ---- The picnic

static Ref<Picnic> startPicnic(std::initializer_list<int> charas) {
    Ref<Picnic> picnic = make<Picnic>();
    picnic->startTime = now() - 1000;
    picnic->endTime = now() + 60000;
    picnic->typeId = 1;
    picnic->additionalPoint = 5;
    picnic->orders = {};
    picnic->rewards = {};
    for (int chara : charas) picnic->orders.add(make<PicnicOrder>(chara));
    for (auto [index, point] : {std::pair(0, 100), {1, 250}, {2, 450}})
        picnic->rewards.add(make<PicnicReward>(index, point));
    GameData::INSTANCE->picnicData = make<PicnicEntity>(picnic);
    return picnic;
}

TEST_F(Features, PicnicPointsReleaseRewards) {
    startPicnic({1, 4});
    EXPECT_EQ(U::GetNextPicnicPoint(), 35);
    EXPECT_EQ(toJson(U::GetPicnicRewards(100)).substr(0, 23), R"([{"index":0,"point":100)");
    EXPECT_EQ(U::GetPreviousPicnicPoint(), 100);
    EXPECT_EQ(U::GetNextPicnicRewardPoint(), 150);
    EXPECT_FALSE(U::PicnicAddPoint(75));
    EXPECT_EQ(U::GetPicnicPointGaugeValue(), 0.5f);
    EXPECT_TRUE(U::PicnicAddPoint(75));
    EXPECT_FALSE(U::GetPicnicRewards(120));
    EXPECT_EQ(U::GetPicnicRewards(500).size(), 2);
    EXPECT_EQ(U::GetPicnicPointGaugeValue(), 1);
    EXPECT_FALSE(U::PicnicAddPoint(10));
    EXPECT_EQ(U::GetPicnicTotalPoint(), 500);
    startPicnic({1});
    EXPECT_EQ(U::GetNextPicnicPoint(), 25);
}

TEST_F(Features, APicnicRoundGivesOnlyAsManyCoinsAsFit) {
    addSetting("coin_upper_limit", 1000);
    U::AddCoin(900 - U::GetCoin(), true);
    Ref<Picnic> picnic = startPicnic({1});
    picnic->rewards = {make<PicnicReward>(0, 10, 0, 300, PresentType::COIN),
                       make<PicnicReward>(1, 20, 0, 7, PresentType::JEWEL_FREE),
                       make<PicnicReward>(2, 25, 3, 2, PresentType::PRESENT_BOX),
                       make<PicnicReward>(3, 26, 0, 7, PresentType::COIN)};
    int jewels = U::GetFreeJewel();
    UpdatedStatus status;
    List<PicnicGain> gains = U::FinishPicnicRound(status);
    ASSERT_EQ(gains.size(), 3);
    EXPECT_EQ(gains[0].count, 100);
    EXPECT_EQ(U::GetCoin(), 1000);
    EXPECT_EQ(U::GetFreeJewel(), jewels + 7);
    EXPECT_EQ(status.jewel, jewels + 7);
    EXPECT_EQ(gains[2].count, 2);
    EXPECT_EQ(U::FinishPicnicRound(status)[0].count, 0);  // no room for a single coin
    EXPECT_EQ(U::FinishPicnicRound(status).size(), 0);
}

TEST_F(Features, APicnicIsFetchedAgainWhenItsOrdersAreDone) {
    struct HazelmoteIsHere : FarmCharacters {
        bool IsOnFarm(int charaId) const override { return charaId == HAZELMOTE; }
    };
    EXPECT_TRUE(U::NeedsUpdatePicnic());
    Ref<Picnic> picnic = startPicnic({1, 2});
    EXPECT_FALSE(U::NeedsUpdatePicnic());
    provided<FarmCharacters> = make<HazelmoteIsHere>();
    EXPECT_TRUE(U::NeedsUpdatePicnic());
    Install<PicnicEventTypeHolder>(R"({"id":1,"is_only_3_characters":true})");
    EXPECT_FALSE(U::NeedsUpdatePicnic());
    provided<FarmCharacters> = nullptr;
    EXPECT_TRUE(U::PicnicDeliver(1)->isDelivered);
    EXPECT_FALSE(U::PicnicDeliver(3));
    EXPECT_FALSE(U::NeedsUpdatePicnic());
    U::PicnicDeliver(2);
    EXPECT_TRUE(U::NeedsUpdatePicnic());

    EXPECT_TRUE(U::IsPicnicEnabled() && !U::IsCurrentPicnicEnd());
    picnic->endTime = picnic->startTime + 1;
    EXPECT_TRUE(!U::IsPicnicEnabled() && U::IsCurrentPicnicEnd());
    EXPECT_EQ(U::GetPicnicRemainingTime(), 0);

    addSetting("picnic_slot_reload_max_for_each_round", 3);
    picnic->status = make<PicnicStatus>(0, 0, 3);
    EXPECT_FALSE(U::CanWatchPicnicItemReloadNow());
    U::PicnicResetReloadCount();
    EXPECT_EQ(U::GetPicnicItemReloadRemainingCount(), 3);
    GameData::INSTANCE->picnicData = nullptr;
    EXPECT_EQ(U::GetPicnicOrderCount() + U::GetPicnicTotalPoint() + U::GetPicnicEventTypeId(), 0);
}

TEST_F(Features, AFavoriteIsListedOnceAndAlwaysReported) {
    struct Server : ServerCalls {
        void StoreFavoriteStateChange(int, bool) override { ++calls; }
        int calls = 0;
    };
    Ref<Server> server = make<Server>();
    provided<ServerCalls> = server;
    U::ChangeFavoriteState(7, true);
    U::ChangeFavoriteState(7, true);
    EXPECT_EQ(toJson(GameData::INSTANCE->decoList->favoriteDecos), "[7]");
    U::ChangeFavoriteState(7, false);
    EXPECT_FALSE(U::IsFavoriteDeco(7));
    EXPECT_EQ(server->calls, 3);
    provided<ServerCalls> = nullptr;

    U::SetDockBuildingType(DockBuildingStateType::BUILDING_SELECTED);
    EXPECT_FALSE(U::IsDockCantBuild() || U::IsDockBuildOrBuildRear() || U::IsDockOpen());
}
