#include <gtest/gtest.h>

#include <algorithm>

#include "Checker.h"

// The game's own tables, read once; each test breaks a copy.
static const Content& shipped() {
    static Faults faults;
    static const Content content(SOURCE_DIR "/content", faults);
    return content;
}

static std::vector<std::string> check(const Content& content) {
    Faults faults;
    Checker(content, faults).checkAll();
    return faults.all();
}

TEST(Checker, acceptsTheGamesOwnTables) {
    Faults faults;
    Content content(SOURCE_DIR "/content", faults);
    Checker(content, faults).checkAll();
    EXPECT_EQ(faults.all(), std::vector<std::string>());
}

struct Broken {
    const char* table;
    int id;
    const char* column;
    double value;
    const char* found;  // part of the fault
};

// One for each rule: a row, what is put into it, and what the checker must say.
static const Broken broken[] = {
    {"prod_item", 10101, "deco_id", 5, "there is no prod_base 5"},
    {"prod_item", 40101, "material1_id", 99, "there is no item 99"},
    {"prod_item", 40101, "material1_num", 0, "needs an id and a number"},
    {"prod_item", 10112, "time", 3000000, "time must be"},
    {"prod_item", 10103, "unlock_lv", 30, "comes only at level 30"},
    {"prod_item", 30201, "deco_id", 1030100, "makes one thing, not 2"},
    {"prod_item", 40205, "order_coin", 20, "which the same maker learns earlier"},
    {"prod_item", 40501, "unlock_lv", 16, "makes it, comes only at level 17"},
    {"prod_item", 40401, "unlock_lv", 6, "makes nothing at level 5"},
    {"lv", 10, "lvup_deco", 0, "level 10 doesn't bring deco 1040300"},
    {"prod_item", 20102, "deco_id", 1020100, "tree 1020101 bears nothing"},
    {"item", 10101, "type", 2, "is no goods"},
    {"item", 10101, "enabled", 0, "there is no item 10101"},
    {"deco", 2000210, "origin_deco_id", 0, "a rank-up form names its origin_deco_id"},
    {"deco", 2000210, "unlock_lv", 50, "unlock_lv differs"},
    {"deco", 4000201, "arrange_base_deco_id", 7, "there is no deco 7"},
    {"deco", 4000200, "arrange_rank", 0, "a variant (rank 0)"},
    {"deco", 4000200, "rarity", 9, "there is no deco_arrange_rank 19"},
    {"deco", 4000200, "link_chara", 77, "there is no chara_link_type 77"},
    {"deco", 1010100, "id", 1010900, "the game needs deco 1010100"},
    {"lv", 7, "id", 700, "must count from 1 without a gap"},
    {"lv", 7, "enabled", 0, "every level must be enabled"},
    {"lv", 2, "xp", 500, "two goods 30101"},
    {"food_function_upgrade", 3, "id", 30, "must count from 1 without a gap"},
    {"expansion", 1050060, "id", 1050061, "is no area of 5 x 5 cells"},
    {"expansion", 1050100, "id", 1050060, "lacks area 1050100"},
    {"expansion_cost", 1, "count", 3, "must begin at count 0"},
    {"expansion_cost", 3, "count", 2, "count must rise"},
    {"box", 1, "lottery_num", 2, "must have lottery_num 1"},
    {"box", 2, "lottery_quest_num", 2, "must have lottery_quest_num 1"},
    {"chara", 4, "id", 5, "must count from 1 without a gap"},
    {"chara_link_type", 3, "link_chara_ids", 1, "belong to the characters 1 to 4 alone"},
    {"event_script", 1005, "specified_id", 999, "there is no chara_talk 999"},
    {"event_script", 1016, "action_type", 302, "scene 1 has no end"},
    {"event_script", 71002, "specified_id", 5, "there is no text event_ok_popup_title_5"},
    {"lv", 3, "lvup_field", 2, "fields or a deco, not both"},
    {"random_notification", 61, "requires_hazmo", 1, "works without Hazelmote"},
    {"random_notification", 61, "variation", 9, "there is no text local_notification_text_6_9"},
    {"recycle_shop", 1, "present_id_in_type", 3, "there is no item 3"},
    {"recycle_shop", 1, "present_type", 999, "no kind of present 999"},
    {"recycle_shop", 1, "present_type", 205, "can't hand out presents of kind 205"},
    {"quest", 112, "required_id", 4, "there is no prod_base 4"},
    {"quest", 112, "type", 8, "no kind of quest 8"},
    {"secret_flower", 101, "seed_item_id", 10101, "a seed form needs a seed item"},
    {"secret_flower", 105, "deco_id", 0, "a final form needs the deco"},
    {"secret_flower_growth", 101, "secret_flower_id", 9, "there is no secret_flower 9"},
    {"secret_flower_growth", 103, "next_candidates", 9, "there is no secret_flower_growth 9"},
    {"start_tile", 1, "x", 10, "is no land of a new player"},
    {"start_tile", 2, "y", 52, "is covered by tile"},
    {"shop_daily", 2, "target_id", 3, "there is no item 3"},
    {"card", 1, "id", 1234, "has no picture"},
    {"prod_item", 30101, "deco_id", 1010100, "has no crop_30101_1"},
    {"picnic_reward", 111, "present_id_in_type", 5, "nothing brings card 4"},
    {"limited_offer", 20, "present_id_in_type", 95001, "nothing brings item 95003"},
    {"lv", 10, "lvup_profile_icon", 0, "nothing brings profile_icon 7"},
    {"secret_flower", 105, "deco_id", 3007100, "nothing brings deco 3007000"},
    {"picnic_reward", 104, "present_id_in_type", 83, "nothing tells story 87"},
    {"secret_flower_growth", 103, "next_candidates", 106, "nothing grows on to secret_flower_growth 105"},
    {"prod_item", 40505, "unlock_lv", 61, "there is no lv 61"},
    {"festival_reward", 115, "present_id_in_type", 99, "there is no profile_icon 99"},
    {"local_store", 41, "yen", 480, "an outfit costs more yen than the jewels for it"},
    {"user_help", 311, "help_image", 9, "has no user_help_image_9"},
    {"chara_talk", 301, "chara_talk_scene_image", 9, "has no story_9"},
};

TEST(Checker, findsEachKindOfFault) {
    Content content = shipped();
    for (const Broken& b : broken) {
        std::vector<Row>& rows = content.tables.at(b.table).rows;
        auto row = std::find_if(rows.begin(), rows.end(), [&](const Row& each) { return each.id() == b.id; });
        ASSERT_NE(row, rows.end()) << b.table << " has no row " << b.id;
        Value& value = row->values.at(b.column);
        const Value good = value;
        value.number = b.value;
        if (!value.list.empty()) value.list = {b.value};
        bool found = false;
        for (const std::string& fault : check(content))
            found = found || fault.find(b.found) != std::string::npos;
        value = good;
        EXPECT_TRUE(found) << b.table << " " << b.id << " " << b.column << ": no fault contains '" << b.found
                           << "'";
    }
}

TEST(Checker, needsTheTextsThatTemplatesName) {
    Content content = shipped();
    ASSERT_GT(content.textKeys.size(), 400u);
    content.textKeys[0].text = "shop_tittle";
    ASSERT_EQ(check(content).size(), 1u);
    EXPECT_NE(check(content)[0].find("content/templates/"), std::string::npos);
    EXPECT_NE(check(content)[0].find("there is no text shop_tittle"), std::string::npos);
}

TEST(Checker, findsMissingSettingsAndUnknownIdsInThem) {
    Content content = shipped();
    for (Row& row : content.tables.at("setting").rows) {
        if (row["key"].text == "coin_upper_limit") row.values["key"].text = "coin_limit";
        if (row["key"].text == "coupon_item_id") row.values["value"].number = 7;
        if (row["key"].text == "lottery_lucky_bag_jewel_cost") row.values["value"].number = 300;
    }
    std::string all;
    for (const std::string& fault : check(content)) all += fault + "\n";
    EXPECT_NE(all.find("the game needs the setting coin_upper_limit"), std::string::npos);
    EXPECT_NE(all.find("coupon_item_id: there is no item 7"), std::string::npos);
    EXPECT_NE(all.find("a lucky bag costs more than its decos one by one"), std::string::npos);
}
