#include "PlayerTest.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"

using Texts = PlayerTest;

static const LocalizeHolder& texts() { return *LocalizeHolder::INSTANCE; }

TEST_F(Texts, AreInThePlayersLanguage) {
    Install<LocalizeHolder>(
        R"({"key":"a","ja":"牛","en":"cow","zh_tw":"牛隻"}, {"key":"b","en":"old"}, {"key":"b","en":"new {0}"})");
    const char* const cow[] = {"cow", "牛", "牛隻"};
    for (Lang lang : {Lang::ZH_TW, Lang::JA, Lang::EN}) {
        LocalizeHolder::SetMap(lang);
        EXPECT_EQ(texts().GetText("a"), cow[int(lang)]);
    }
    EXPECT_EQ(texts().GetText("b"), "new {0}");
    EXPECT_EQ(texts().GetText("b", 5), "new 5");
    EXPECT_EQ(texts().GetText("c", 5), "NO KEY: c");
    LocalizeHolder::SetMap(Lang::JA);
    EXPECT_EQ(texts().GetText("b"), "EMPTY :b");
}

TEST_F(Texts, FillTheirPlaceholders) {
    struct Case {
        const char *pattern, *result;
    };
    const Case cases[] = {
        {"{0} of {1}", "1234 of cow"},
        {"{{{0}}}", "{1234}"},
        {"{1,5}|{1,-5}|", "  cow|cow  |"},
        {"{0:N0}", "1,234"},
        {"{0:D6}", "001234"},
        {"{2:F1}", "0.8"},
        {"{2}", "0.75"},
        {"{2:0.000}", "0.750"},
        {"{0:#,0.##}", "1,234"},
        {"{1:N0}", "cow"},
        {"{3:D2}:{3:00}", "-05:-05"},
        {"{4}", "FORMAT ERROR: x"},
        {"{0", "FORMAT ERROR: x"},
        {"0}", "FORMAT ERROR: x"},
        {"{}", "FORMAT ERROR: x"},
        {"{-1}", "FORMAT ERROR: x"},
        {"{0:?}", "FORMAT ERROR: x"},
    };
    for (const Case& each : cases) {
        Ref<LocalizeHolder> table = make<LocalizeHolder>();
        table->rows.add(make<Localize>("x", "", each.pattern, ""));
        LocalizeHolder::Install(table);
        LocalizeHolder::SetMap(Lang::EN);
        EXPECT_EQ(texts().GetText("x", 1234, "cow", 0.75f, -5), each.result) << each.pattern;
    }
}

TEST_F(Texts, HaveKeysMadeOfTypesAndIds) {
    LocalizeHolder::Install(make<LocalizeHolder>());
    auto key = [](const std::string& text) { return text.substr(std::string("NO KEY: ").size()); };
    EXPECT_EQ(key(texts().GetWelcomePackButtonTitle(3)), "menu_shop_welcome_pack_button_title_03");
    EXPECT_EQ(key(texts().GetWelcomePackButtonTitle(12)), "menu_shop_welcome_pack_button_title_12");
    EXPECT_EQ(key(texts().GetProducerName(6)), "menu_item_label_category_road");
    EXPECT_EQ(key(texts().GetProducerName(7)), "PRODUCTION_TYPE");
    EXPECT_EQ(key(texts().GetProducerName(-1)), "PRODUCTION_TYPE");
    EXPECT_EQ(key(texts().GetQuestDetails(3, 5, true, "")), "quest_achieve_3_hatake");
    EXPECT_EQ(key(texts().GetPresentTypeOrName(PresentType::DECO, 4)), "deco_name_4");
    EXPECT_EQ(texts().GetPresentTypeOrName(PresentType::MILE, 4), "");
    EXPECT_EQ(texts().GetRarityIconText(2, true), "<sprite name=\"rarity_icon_2\">");
    EXPECT_EQ(key(texts().GetRarityIconText(1, true)), "rarity_1");
    EXPECT_EQ(texts().GetRarityIconText(1, false), "");
}

TEST_F(Texts, TellWhereAnItemComesFrom) {
    Install<ProductionItemHolder>(R"({"id":1,"deco_id":20})");
    Install<ProductionBaseHolder>(R"({"id":20,"type":3})");
    Install<LocalizeHolder>(
        R"({"key":"deco_name_20","en":"Cow Barn","ja":"Gyūsha"}, {"key":"item_guide_type3","en":"From the {0}.","ja":"{0}で"},
                               {"key":"item_guide_7","en":"A gift.","ja":"x"}, {"key":"chara_dress_1","en":"Red\r\nhat"})");
    LocalizeHolder::SetMap(Lang::EN);
    EXPECT_EQ(texts().GetItemGuide(1), "From the cow barn.");
    EXPECT_EQ(texts().GetItemGuide(7), "A gift.");
    EXPECT_EQ(texts().GetDressUpItemName(1, true), "Red hat");
    EXPECT_EQ(texts().GetDressUpItemName(1, false), "Red\r\nhat");
}
