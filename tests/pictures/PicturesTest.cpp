#include <gtest/gtest.h>
#include <rapidjson/document.h>

#include <cmath>
#include <fstream>
#include <set>
#include <sstream>

#include "Packer.h"

namespace {

rapidjson::Document readJson(const std::string& file) {
    std::ifstream input(std::string(CONTENT_DIR) + "/" + file);
    std::stringstream text;
    text << input.rdbuf();
    rapidjson::Document document;
    document.Parse(text.str().c_str());
    EXPECT_FALSE(document.HasParseError()) << file;
    return document;
}

std::set<std::string> pictureNames() {
    std::set<std::string> names;
    const auto pictures = readJson("pictures/pictures.json");
    for (const auto& sprite : pictures["sprites"].GetArray()) names.insert(sprite["name"].GetString());
    return names;
}

// Names that code makes of a table's rows: # stands for the value of the column.
struct Wanted {
    const char *table, *column;
    std::vector<std::string> names;
};

const Wanted wanted[] = {
    {"deco", "id", {"deco_#", "deco_thumb_#"}},
    {"item", "id", {"item_#"}},
    {"card", "id", {"card_#", "card_thumb_#"}},
    {"box", "id", {"present_box_#"}},
    {"chara", "id", {"chara_icon_#"}},
    {"chara_dress", "id", {"chara_dress_thumb_#"}},
    {"order", "id", {"order_#"}},
    {"profile_icon", "id", {"profile_icon_#"}},
    {"secret_flower", "id", {"secret_flower_#"}},
    {"coin", "id", {"shop_coin_#"}},
    {"jewel", "id", {"shop_jewel_#"}},
    {"farm_background",
     "id",
     {"background_#_1", "background_#_4", "background_#_5", "farm_bg_#_1", "farm_bg_#_5"}},
    {"login_bonus_type", "skin_id", {"login_bonus_bg_#", "login_bonus_top_#", "login_bonus_ribbon_#"}},
    {"picnic_event_type",
     "skin_id",
     {"picnic_bg_#", "picnic_icon_off_#", "picnic_icon_on_#", "picnic_point_#", "picnic_chara_1_a_#",
      "picnic_chara_4_b_#"}},
    {"subscription_course", "id", {"subscription_button_#", "subscription_window_#", "subscription_label_#"}},
    {"user_help", "help_image", {"user_help_image_#"}},
    {"welcome_package",
     "package_id",
     {"welcome_shop_button_#", "welcome_shop_label_#", "welcome_shop_popup_#"}},
};

TEST(Pictures, EveryRowThatIsShownHasItsPictures) {
    const std::set<std::string> known = pictureNames();
    for (const Wanted& each : wanted) {
        const auto table = readJson(std::string("Json/") + each.table + ".json");
        EXPECT_FALSE(table["rows"].Empty()) << each.table;
        for (const auto& row : table["rows"].GetArray())
            for (std::string name : each.names) {
                name.replace(name.find('#'), 1, std::to_string(row[each.column].GetInt()));
                EXPECT_TRUE(known.contains(name)) << each.table << " has no " << name;
            }
    }
}

// The colour's relative luminance, from 0 for black to 1 for white.
double lightOf(const rapidjson::Value& colour) {
    const auto part = [&](const char* name) {
        const double value = colour[name].GetDouble();
        return value <= 0.03928 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * part("r") + 0.7152 * part("g") + 0.0722 * part("b");
}

TEST(Pictures, WhiteLettersContrastEnoughWithTheirEdges) {
    constexpr double enough = 4.5, white = 1;  // 4.5 is the contrast that readable text needs
    const auto pictures = readJson("pictures/pictures.json");
    int buttons = 0;
    for (const auto& sprite : pictures["sprites"].GetArray()) {
        if (!sprite.HasMember("ink")) continue;
        const std::string name = sprite["name"].GetString();
        buttons += name.starts_with("button_");
        EXPECT_GE((white + 0.05) / (lightOf(sprite["ink"]) + 0.05), enough) << name;
    }
    EXPECT_GT(buttons, 0);
}

TEST(Pictures, PackedPicturesNeverOverlap) {
    constexpr int side = 256;
    Packer packer(side, side);
    std::vector<int> taken(side * side);
    int placed = 0;
    for (int i = 0; i < 400; ++i) {
        const int width = 3 + i * 37 % 41, height = 2 + i * 53 % 29;
        const auto spot = packer.place(width, height);
        if (!spot) continue;
        ++placed;
        ASSERT_LE(spot->x + width, side);
        ASSERT_LE(spot->y + height, side);
        for (int y = spot->y; y < spot->y + height; ++y)
            for (int x = spot->x; x < spot->x + width; ++x) ASSERT_EQ(taken[size_t(y * side + x)]++, 0);
    }
    EXPECT_GT(placed, 100);
}

}  // namespace
