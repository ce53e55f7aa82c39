#include <climits>

#include "PlayerTest.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/AnimationSpeedHolder.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "core/tables/RandomNotificationHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "core/tables/WelcomePackageHolder.h"

using Tables = PlayerTest;

template <class Row>
static std::string ids(const List<Ref<Row>>& rows) {
    List<int> all;
    for (const Ref<Row>& row : rows) all.add(row->id);
    return toJson(all);
}

TEST_F(Tables, SettingsAnswerTheFirstRowOrMinusOne) {
    Install<SettingHolder>(
        R"({"key":"a","value":1}, {"key":"a","value":2}, {"key":"farm_like_limit","value":5}, null)");
    EXPECT_EQ(SettingHolder::INSTANCE->FindValueByKey("a"), 1);
    EXPECT_EQ(SettingHolder::INSTANCE->FindValueByKey("A"), -1);
    EXPECT_EQ(SettingHolder::INSTANCE->FindByKey("a")->value_x.size(), 0);
    EXPECT_EQ(SettingHolder::INSTANCE->FindLikeLimit(), 5);
    EXPECT_EQ(SettingHolder::INSTANCE->GetDockBuildCost(), -1);
    EXPECT_FALSE(SettingHolder::INSTANCE->GetOrderCancelInterval());
}

TEST_F(Tables, LevelsThatAreNotEnabledAreSkipped) {
    Install<LevelHolder>(R"(
        {"id":5,"enabled":true,"xp":50,"lvup_deco":7,"event_script_group_id":90},
        {"id":1,"enabled":true}, {"id":2,"enabled":true,"xp":20,"lvup_deco":3},
        {"id":3,"xp":1000}, {"id":4,"enabled":true,"xp":40,"event_script_group_id":80})");
    const LevelHolder& levels = *LevelHolder::INSTANCE;
    EXPECT_EQ(levels.maxLevel, 5);
    EXPECT_EQ(levels.LevelDataCount(), 4);
    EXPECT_FALSE(levels.FindById(3));
    EXPECT_EQ(levels.CalcXpFromLevelToMax(4), 90);
    EXPECT_EQ(levels.CalcXpFromLevelToMax(5), 50);
    EXPECT_EQ(levels.CalcXpFromLevelToMax(3) + levels.CalcXpFromLevelToMax(6), 0);
    EXPECT_EQ(toJson(levels.GetLevelEventScriptIdsUpTo(4)), "[80]");
    EXPECT_EQ(toJson(levels.GetLevelUpDeco(5)), "[7,3]");
    EXPECT_EQ(toJson(levels.GetLevelUpDecoExceedLevel(2)), "[7]");
    EXPECT_EQ(levels.FindByLevelUpDecoId(7)->id, 5);
    Install<LevelHolder>("");
    EXPECT_EQ(LevelHolder::INSTANCE->maxLevel, 0);
}

TEST_F(Tables, LandEndsWhereTheLastAreaOfTheRowEnds) {
    Install<ExpansionHolder>(R"({"id":0}, {"id":1005010}, {"id":1005020}, {"id":1005025,"cant_unlock":true},
                                {"id":1010000,"cant_unlock":true})");
    const ExpansionHolder& land = *ExpansionHolder::INSTANCE;
    EXPECT_EQ(land.GetGridLimitXFromGridY(5), 24);
    EXPECT_EQ(land.GetGridLimitXFromGridY(9), 24);
    EXPECT_EQ(land.GetGridLimitXFromGridY(10), 0);
    EXPECT_EQ(land.FindByXY(20, 5)->id, 1005020);
    EXPECT_FALSE(land.FindById(0));

    Install<ExpansionCostHolder>(R"({"id":1,"item":2,"count":1}, {"id":2,"item":5,"count":3})");
    const ExpansionCostHolder& costs = *ExpansionCostHolder::INSTANCE;
    const int expected[] = {0, 2, 2, 5, 5};
    for (int opened = 0; opened < 5; ++opened) {
        EXPECT_EQ(costs.GetExpansionItemNum(), expected[opened]) << opened;
        UserDataManager::SetExpansionId(opened);
    }
}

TEST_F(Tables, ProductsNeedAnItemInPlay) {
    Install<ItemHolder>(
        R"({"id":3,"enabled":true,"type":1}, {"id":1,"enabled":true,"type":1}, {"id":2,"type":1},
                           {"id":8,"enabled":true,"type":3}, {"id":9,"enabled":true,"type":1})");
    Install<SettingHolder>(R"({"key":"default_bg_imaginary_item_id","value":9})");
    const ItemHolder& items = *ItemHolder::INSTANCE;
    EXPECT_TRUE(items.IsItem(1));
    EXPECT_FALSE(items.IsItem(9) || items.IsItem(8) || items.IsItem(2) || items.IsItem(77));
    EXPECT_TRUE(items.IsSpecialItem(8) && items.IsSpecialItemOutsideCoupon(8));
    EXPECT_FALSE(items.IsSpecialItem(1) || items.IsSpecialItem(77));
    EXPECT_EQ(ids(items.FindByItemType(ItemType::PRODUCTION_ITEM)), "[1,3,9]");

    Install<ProductionItemHolder>(R"(
        {"id":3,"deco_id":20,"material1_id":1,"material1_num":2,"material3_id":8,"material3_num":4},
        {"id":1,"deco_id":20,"unlock_lv":7}, {"id":2,"deco_id":20}, {"id":9,"deco_id":12345})");
    const ProductionItemHolder& products = *ProductionItemHolder::INSTANCE;
    EXPECT_EQ(ids(products.FindByDecoId(20)), "[1,3]");
    EXPECT_EQ(ids(products.FindInOrderOfLevels(20)), "[3,1]");
    EXPECT_EQ(ids(products.FindByDecoId(12345)), "[9]");
    EXPECT_EQ(ids(products.FindEnableItem()), "[1,3]");
    EXPECT_EQ(toJson(products.GetMaterials(3)), R"({"1":2,"8":4})");
    EXPECT_EQ(products.UseMaterialCount(3), 2);
    EXPECT_EQ(products.UseMaterialCount(77), 0);
}

TEST_F(Tables, KitchenBonusesAddUp) {
    Install<FoodFunctionUpgradeHolder>(
        R"({"id":3,"enabled":true,"time_bonus":15}, {"id":1,"enabled":true,"time_bonus":5},
                                          {"id":2,"enabled":true,"time_bonus":10,"required_slot_count":2})");
    const FoodFunctionUpgradeHolder& grades = *FoodFunctionUpgradeHolder::INSTANCE;
    EXPECT_EQ(grades.GetTimeBonusSum(0), 0);
    EXPECT_EQ(grades.GetTimeBonusSum(2), 15);
    EXPECT_EQ(grades.GetTimeBonusSum(9), 30);
    EXPECT_TRUE(grades.IsMaxGrade(4));
    EXPECT_TRUE(grades.IsUpgradeRequiredNumberOfSlots(2, 2));
    EXPECT_FALSE(grades.IsUpgradeRequiredNumberOfSlots(2, 1));

    Install<FunctionArrangeConditionHolder>(R"(
        {"id":0,"deco_id":99,"base_deco_id":10}, {"id":3,"deco_id":12,"base_deco_id":10,"arrange_grade":10},
        {"id":1,"deco_id":10,"base_deco_id":10}, {"id":2,"deco_id":11,"base_deco_id":10,"arrange_grade":5},
        {"id":4,"deco_id":13,"base_deco_id":10,"tree_arrange_unlock_lv":30})");
    const FunctionArrangeConditionHolder& variants = *FunctionArrangeConditionHolder::INSTANCE;
    EXPECT_EQ(toJson(variants.FindArrangeFunctionIds(10, 5)), "[10,11,13]");
    EXPECT_EQ(toJson(variants.FindArrangeFunctionGrade(10)), "[5,10]");
    EXPECT_EQ(toJson(variants.FindArrangeTreeIds(10, 29)), "[10,11,12]");
    EXPECT_FALSE(variants.FindByDecoId(99));
}

TEST_F(Tables, QuestsThatWereLookedUpComeFirst) {
    Install<QuestHolder>(R"(
        {"id":5,"enabled":true,"type":999}, {"id":2,"enabled":true,"random_quest":true,"unlock_lv":4},
        {"id":3,"enabled":true,"random_quest":true,"unlock_lv":9}, {"id":4,"enabled":true,"type":999},
        {"id":1,"enabled":true,"random_quest":true}, {"id":6})");
    QuestHolder& quests = *QuestHolder::INSTANCE;
    EXPECT_EQ(ids(quests.rows), "[1,2,3,4,5]");
    EXPECT_EQ(quests.FindById(3)->id, 3);
    EXPECT_EQ(ids(quests.rows), "[3,2,1,4,5]");
    EXPECT_EQ(quests.FindById(1)->id, 1);
    EXPECT_EQ(quests.FindById(5)->id, 5);
    EXPECT_EQ(ids(quests.rows), "[5,2,3,4,1]");
    EXPECT_EQ(quests.FindById(3)->id, 3);
    EXPECT_FALSE(quests.FindById(6));
    EXPECT_EQ(ids(quests.FindRandomQuestsByMaxLevel(4)), "[2,1]");
    EXPECT_EQ(toJson(quests.FindIdsOfRewardVideoQuests()), "[4,5]");

    auto reward = [](int jewel, int coin) {
        Quest::Reward given = Quest::GetRewardTypeAndAmount(jewel, coin);
        return std::make_pair(given.type, given.amount);
    };
    EXPECT_EQ(reward(3, 100), std::make_pair(PresentType::JEWEL_FREE, 3));
    EXPECT_EQ(reward(0, 100), std::make_pair(PresentType::COIN, 100));
    EXPECT_EQ(reward(0, -5), std::make_pair(PresentType::DECO, 0));
}

TEST_F(Tables, CardsStandInTheOrderOfTheAlbum) {
    Install<CardHolder>(R"({"id":1,"enabled":true,"order":105}, {"id":2,"enabled":true,"order":203},
        {"id":3,"enabled":true,"order":101}, {"id":4,"enabled":true,"order":201}, {"id":0,"enabled":true}, {"id":5})");
    EXPECT_EQ(ids(CardHolder::INSTANCE->rows), "[4,2,3,1]");
    EXPECT_FALSE(CardHolder::INSTANCE->FindById(0));
}

TEST_F(Tables, BoxesHoldMoreCoinsAtHigherLevels) {
    Install<LevelHolder>(R"({"id":1,"enabled":true}, {"id":2,"enabled":true,"lottery_ex_coin":150})");
    Install<BoxHolder>(R"({"id":1,"coin_min":100,"coin_max":250,"rarity_promise":1})");
    Ref<Box> box = BoxHolder::INSTANCE->FindById(1);
    EXPECT_EQ(box->CalcCoinMinMax(2).min, 115);
    EXPECT_EQ(box->CalcCoinMinMax(2).max, 287);
    EXPECT_EQ(box->CalcCoinMinMax(99).max, 250);
    EXPECT_TRUE(box->IsNoRarityPromise());
}

TEST_F(Tables, StepsAndLinesOfAStoryAreSorted) {
    Install<EventScriptHolder>(R"(
        {"id":4,"event_group_id":7,"action_type":301}, {"id":3,"event_group_id":5,"action_type":202},
        {"id":2,"event_group_id":3,"action_type":201,"specified_id":40}, {"id":1,"event_group_id":5,"action_type":101},
        {"id":6,"event_group_id":3,"action_type":201,"specified_id":41})");
    const EventScriptHolder& scripts = *EventScriptHolder::INSTANCE;
    EXPECT_EQ(ids(scripts.GetSortedGroup(5)), "[1,3]");
    EXPECT_EQ(toJson(scripts.GetListOfGroupsWithText()), "[5,3]");
    EXPECT_EQ(scripts.GetEventGroupIdOfCharaTalkStartEventSpecifiedId(3), 40);
    EXPECT_EQ(scripts.GetEventGroupIdOfCharaTalkStartEventSpecifiedId(7), 0);
    EXPECT_TRUE(scripts.ContainsGroup(7) && !scripts.ContainsGroup(8));

    Install<CharaTalkHolder>(
        R"({"id":2,"chara_talk_group_id":1,"order":1}, {"id":1,"chara_talk_group_id":1,"order":2})");
    EXPECT_EQ(ids(CharaTalkHolder::INSTANCE->GetSortedGroup(1)), "[1,2]");
    EXPECT_EQ(ids(CharaTalkHolder::INSTANCE->GetSortedOrderGroup(1)), "[2,1]");
    EXPECT_EQ(CharaTalkHolder::INSTANCE->FindByGroupId(1)->id, 2);
}

TEST_F(Tables, SomeNotificationsNeedHazelmote) {
    Install<RandomNotificationHolder>(R"({"id":0,"type":1,"variation":9}, {"id":1,"type":1,"variation":5},
        {"id":2,"type":1,"variation":6,"requires_hazmo":true}, {"id":3,"type":2,"variation":7,"requires_hazmo":true})");
    const RandomNotificationHolder& notifications = *RandomNotificationHolder::INSTANCE;
    for (int i = 0; i < 20; ++i) EXPECT_EQ(notifications.GetRandomVariation(1), 5);
    EXPECT_EQ(notifications.GetRandomVariation(2), 0);
    struct HazelmoteIsHere : FarmCharacters {
        bool IsOnFarm(int charaId) const override { return charaId == HAZELMOTE; }
    };
    provided<FarmCharacters> = make<HazelmoteIsHere>();
    EXPECT_EQ(notifications.GetRandomVariation(2), 7);
    provided<FarmCharacters> = nullptr;
}

TEST_F(Tables, FlowersGrowByTheCareTheyGot) {
    Install<SecretFlowerHolder>(R"(
        {"id":301,"grade":1,"seed_item_id":61}, {"id":305,"grade":1,"seed_item_id":62}, {"id":401,"grade":3},
        {"id":501,"grade":4}, {"id":502,"grade":4}, {"id":503,"grade":4})");
    Install<SecretFlowerGrowthHolder>(R"(
        {"id":1,"series_id":1,"secret_flower_id":305,"next_candidates":[3,4,5,3]},
        {"id":2,"series_id":1,"secret_flower_id":301,"next_candidates":[77]},
        {"id":3,"series_id":1,"secret_flower_id":501,"growth_necessary_points":30},
        {"id":4,"series_id":1,"secret_flower_id":502,"growth_necessary_points":60,"next_candidates":null},
        {"id":5,"series_id":1,"secret_flower_id":503,"growth_necessary_points":45},
        {"id":6,"series_id":2,"secret_flower_id":401,"growth_necessary_points":99,"next_candidates":[7,8]},
        {"id":7,"series_id":2,"secret_flower_id":501,"growth_necessary_points":40},
        {"id":8,"series_id":2,"secret_flower_id":999,"growth_necessary_points":40})");
    const SecretFlowerGrowthHolder& growths = *SecretFlowerGrowthHolder::INSTANCE;
    auto next = [&](int id, int points) { return growths.FindById(id)->GetNextGrowthOnPoint(points)->id; };
    EXPECT_EQ(next(1, 50), 5);
    EXPECT_EQ(next(1, 20), 3);
    EXPECT_EQ(next(1, 100), 4);
    EXPECT_EQ(next(4, 100), 4);  // fully grown
    EXPECT_EQ(next(6, 50), 7);   // the first of equals
    EXPECT_EQ(next(2, 50), 2);   // what it should grow into is missing

    EXPECT_EQ(toJson(growths.GetSeriesIds()), "[1,2]");
    EXPECT_EQ(growths.GetSeriesRepresentativeSeedId(1), 301);
    EXPECT_EQ(growths.GetSeriesRepresentativeSeedId(2), INT_MAX);
    EXPECT_EQ(growths.GetSeriesIdFromSecretFlowerSeedId(305), 1);
    EXPECT_THROW(growths.GetSeriesIdFromSecretFlowerSeedId(501), Error);
    EXPECT_EQ(growths.FindBySeedItemId(62), 1);
    EXPECT_THROW(growths.FindBySeedItemId(63), Error);
    EXPECT_EQ(ids(growths.FindPreviousSecretGrowthsOf(3)), "[1]");
    EXPECT_EQ(growths.GetBestFlowerGrowth(1)->id, 4);
    EXPECT_EQ(growths.GetSecondWorstFlowerGrowth(1)->id, 5);
    EXPECT_EQ(growths.GetBestFlowerGrowth(2)->id, 7);
    EXPECT_FALSE(growths.GetSecondWorstFlowerGrowth(2));
    EXPECT_EQ(growths.FindBySeriesAndGrade(1, SecretFlower::SEED).size(), 2);
}

TEST_F(Tables, PrizesAreDrawnByTheirOdds) {
    Install<RandomLoginBonusHolder>(R"({"id":1,"can_be_drawn":true,"odds":10}, {"id":2,"can_be_drawn":true},
                                       {"id":3,"can_be_drawn":true,"odds":30}, {"id":4,"odds":50})");
    const RandomLoginBonusHolder& prizes = *RandomLoginBonusHolder::INSTANCE;
    EXPECT_EQ(prizes.GetTotalOddsValue(), 40);
    for (auto [drawn, id] : {std::pair(0, 1), {9, 1}, {10, 3}, {39, 3}, {40, 4}})
        EXPECT_EQ(prizes.GetRandomLoginBonusFromOddsValueInTotalOddsValue(drawn)->id, id) << drawn;
    auto notTheFirst = [](const RandomLoginBonus& prize) { return prize.id != 1; };
    EXPECT_EQ(prizes.GetTotalOddsValue(notTheFirst), 30);
    EXPECT_EQ(prizes.GetRandomLoginBonusFromOddsValueInTotalOddsValue(0, notTheFirst)->id, 3);
}

TEST_F(Tables, ShopsOpenAndCloseAtTheirTimes) {
    Install<CharaDressHolder>(
        R"({"id":2,"enabled":true,"chara_id":1}, {"id":1,"enabled":true,"chara_id":1,"is_default_dress":true},
                                 {"id":3,"chara_id":1})");
    EXPECT_EQ(CharaDressHolder::INSTANCE->FindDefaultCharaDressOf(1)->id, 1);
    EXPECT_EQ(ids(CharaDressHolder::INSTANCE->FindByCharaId(1)), "[1,2]");
    Install<CharaDressShopHolder>(R"(
        {"id":1,"order":3,"lineup_dress_ids":[2,1,3],"show_at_shop_from":"100","show_at_shop_until":"200"},
        {"id":2,"order":1,"lineup_dress_ids":[1],"show_at_shop_until":"0"},
        {"id":3,"order":2,"lineup_dress_ids":[2],"show_at_shop_from":"300"})");
    const CharaDressShopHolder& shops = *CharaDressShopHolder::INSTANCE;
    EXPECT_EQ(ids(shops.FindAllOpeningShops(99999)), "[2]");
    EXPECT_EQ(ids(shops.FindAllOpeningShops(100000)), "[2,1]");
    EXPECT_EQ(ids(shops.FindAllOpeningShops(200000)), "[2]");
    EXPECT_EQ(ids(shops.FindAllOpeningShops(300000)), "[2,3]");
    EXPECT_EQ(ids(shops.FindAllShopLineupDresses(100000)), "[1,2]");
    EXPECT_EQ(shops.GetCharaDressShopFromCharaDressId(2)->id, 3);

    Install<ShopSlotHolder>(R"({"id":3,"unlock_lv":8}, {"id":1,"unlock_lv":1}, {"id":2,"unlock_lv":3})");
    for (auto [level, slots, next] : {std::tuple(0, 0, 1), {5, 2, 8}, {8, 3, 0}}) {
        EXPECT_EQ(ShopSlotHolder::INSTANCE->FindNumSlots(level).count, slots) << level;
        EXPECT_EQ(ShopSlotHolder::INSTANCE->FindNumSlots(level).nextUnlockLevel, next) << level;
    }
    Install<RecycleShopHolder>(
        R"({"id":1,"can_be_shown":true,"dow":2,"order":5,"recycle_point":150,"discount":30},
        {"id":2,"can_be_shown":true,"dow":7,"order":1}, {"id":3,"dow":2}, {"id":4,"can_be_shown":true,"dow":3})");
    EXPECT_EQ(ids(RecycleShopHolder::INSTANCE->FindByDow(2)), "[2,1]");
    EXPECT_EQ(RecycleShopHolder::INSTANCE->FindById(1)->GetRecyclePointCost(), 105);
}

TEST_F(Tables, PacksAreFoundByNumberAndProduct) {
    Install<WelcomePackageHolder>(
        R"({"id":1,"package_id":5,"product_id":"b"}, {"id":2,"package_id":6,"product_id":"a"},
                                     {"id":3,"package_id":5,"product_id":"b"})");
    const WelcomePackageHolder& packs = *WelcomePackageHolder::INSTANCE;
    EXPECT_EQ(toJson(packs.FindUniqueProductIds()), R"(["b","a"])");
    EXPECT_EQ(ids(packs.FindItemsByPackageId(5)), "[1,3]");
    EXPECT_EQ(ids(packs.FindItemsByProductId("b")), "[1,3]");
    EXPECT_FALSE(packs.FindItemsByPackageId(7));
    EXPECT_EQ(packs.FindProductId(6) + packs.FindProductId(7), "a");
}

TEST_F(Tables, PicnicBonusDecosAlternateWithTheirPoints) {
    Install<PicnicEventTypeHolder>(R"({"id":1,"bonus_point_decos":[3,5,7,10],"chara2_offset":[1.5,2]})");
    Ref<PicnicEventType> type = PicnicEventTypeHolder::INSTANCE->FindById(1);
    EXPECT_TRUE(type->IsBonusDecoId(7));
    EXPECT_FALSE(type->IsBonusDecoId(5));
    EXPECT_EQ(toJson(type->GetCharaOffset(2)), "[1.5,2]");
    EXPECT_FALSE(type->GetCharaOffset(5));

    Install<AnimationSpeedHolder>(R"({"id":1,"type":1,"target_id":3,"name":"walk","speed":1.5})");
    EXPECT_EQ(AnimationSpeedHolder::INSTANCE->GetAnimationSpeed(1, 3, "walk"), 1.5f);
    EXPECT_EQ(AnimationSpeedHolder::INSTANCE->GetAnimationSpeed(1, 3, "Walk"), 1);
}
