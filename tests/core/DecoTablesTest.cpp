#include "PlayerTest.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Log.h"

using DecoTables = PlayerTest;

static const DecoHolder& decos() { return *DecoHolder::INSTANCE; }

TEST_F(DecoTables, FamiliesAreFoundFromTheirFirstDeco) {
    // 50 has the ranks 40 and 60 and the variant 30; 60 has the variant 70; 80 is disabled.
    Install<DecoHolder>(R"(
        {"id":50,"enabled":true,"arrange_rank":1,"type":2},
        {"id":40,"enabled":true,"arrange_rank":3,"origin_deco_id":50,"type":2},
        {"id":60,"enabled":true,"arrange_rank":2,"origin_deco_id":50,"type":2},
        {"id":30,"enabled":true,"arrange_base_deco_id":50,"type":2},
        {"id":70,"enabled":true,"arrange_base_deco_id":60,"type":2},
        {"id":80,"arrange_rank":4,"origin_deco_id":50,"type":2},
        {"id":2000100,"enabled":true,"arrange_rank":1,"type":2},
        {"id":90,"enabled":true,"arrange_rank":1,"type":1,"rarity":3})");

    EXPECT_EQ(toJson(decos().FindArrangeDecoIds(50)), "[30,50]");
    EXPECT_EQ(toJson(decos().FindRankDecoIds(50)), "[60,40]");
    EXPECT_EQ(decos().FindRankDecoIds(90).size() + decos().FindArrangeDecoIds(12345).size(), 0);
    EXPECT_EQ(decos().FindRankDecoId(12345, 1), 12345);
    EXPECT_EQ(decos().FindRankDecoId(50, 3), 40);
    EXPECT_EQ(decos().FindRankDecoId(50, 4), 0);
    EXPECT_TRUE(decos().CanRankUp(50));
    EXPECT_FALSE(decos().CanRankUp(60));
    EXPECT_FALSE(decos().FindById(80));

    EXPECT_TRUE(decos().FindById(50)->IsOriginal());
    EXPECT_TRUE(decos().FindById(60)->IsBase());
    EXPECT_TRUE(decos().FindById(70)->IsArrange());
    EXPECT_TRUE(decos().IsNotFacilityTypeAndNotIncludedHome(50));
    EXPECT_FALSE(decos().IsNotFacilityTypeAndNotIncludedHome(90));
    EXPECT_FALSE(decos().IsNotFacilityTypeAndNotIncludedHome(2000100));
    EXPECT_EQ(decos().FindRarity(90), 3);
    EXPECT_EQ(decos().FindRarity(12345), 0);

    UserDataManager::GetDecoDict().set(50, 0);  // the player had one once
    List<int> missing;
    for (const Ref<Deco>& deco : decos().FindUnobtainedDecoByLevelSorted()) missing.add(deco->id);
    EXPECT_EQ(toJson(missing), "[40,60,2000100]");

    // A caller may change the list without changing the table.
    decos().FindArrangeDecoIds(50).clear();
    decos().FindArrangeDecos(50).clear();
    EXPECT_EQ(decos().FindArrangeDecos(50).size(), 2);
}

TEST_F(DecoTables, BrokenFamiliesAreReportedAndStillLoad) {
    struct Case {
        const char *rows, *reasons;
    };
    const Case cases[] = {
        {R"({"id":1,"enabled":true,"arrange_rank":1,"unlock_lv":3},
            {"id":2,"enabled":true,"arrange_rank":2,"origin_deco_id":1,"unlock_lv":3})",
         ""},
        {R"({"id":1,"arrange_rank":1}, {"id":1,"arrange_rank":1})", "1二つ以上ある;"},
        {R"({"id":2,"enabled":true,"arrange_rank":2,"origin_deco_id":1}, {"id":1,"arrange_rank":1})",
         "2オリジンデコがenabled=falseになっている;"},
        {R"({"id":2,"arrange_rank":1,"origin_deco_id":1})",
         "2ベースデコなのにarrange_rank <= "
         "1;2オリジンデコが見つからなかった;2rank=1デコなのにオリジンデコが指定されている;"},
        {R"({"id":2,"arrange_rank":2})", "2ベースデコなのにオリジンデコが指定されていない;"},
        {R"({"id":2,"arrange_base_deco_id":1})", "2ベースデコが見つからなかった;"},
        {R"({"id":1,"enabled":true,"arrange_rank":1,"unlock_lv":3},
            {"id":2,"enabled":true,"arrange_rank":2,"origin_deco_id":1,"unlock_lv":4},
            {"id":3,"enabled":true,"arrange_base_deco_id":1,"unlock_lv":5})",
         "1ベースデコ2がこれとアンロックレベルが違う　4;1アレンジデコ3がこれとアンロックレベルが違う5;"},
    };
    for (const Case& each : cases) {
        static std::string reasons;
        reasons.clear();
        onLog.add([](std::string text, std::string, LogLevel level) {
            EXPECT_EQ(level, LogLevel::Warning);  // an exception would end the game
            std::string id = "デコID： ", reason = "、理由： ";
            std::size_t from = text.find(id) + id.size(), to = text.find(reason);
            reasons += text.substr(from, to - from) + text.substr(to + reason.size()) + ";";
        });
        Install<DecoHolder>(each.rows);
        onLog.clear();
        EXPECT_EQ(reasons, each.reasons);
    }
    EXPECT_EQ(decos().rows.size(), 3);
}

TEST_F(DecoTables, LinksNameTheirCharacters) {
    Install<CharaLinkTypeHolder>(R"({"id":1,"link_chara_ids":[5,2,7,1]}, {"id":2,"link_chara_ids":null})");
    Install<DecoHolder>(R"({"id":1,"enabled":true,"arrange_rank":1,"link_chara":[2,9,1]})");
    Ref<CharaLinkType> link = CharaLinkTypeHolder::INSTANCE->FindById(1);
    EXPECT_EQ(toJson(link->GetLinkMainCharaIds()), "[1,2]");
    EXPECT_EQ(toJson(link->GetLinkSubCharaIds()), "[5,7]");
    EXPECT_EQ(toJson(link->GetAllLinkCharaIds()), "[1,2,5,7]");
    EXPECT_EQ(decos().FindById(1)->GetCharaLinkTypes().size(), 2);
    EXPECT_TRUE(decos().FindById(1)->LinksChara(7));
    EXPECT_FALSE(decos().FindById(1)->LinksChara(4));

    Install<DecoCharaLinkSeHolder>(R"({"id":0,"deco_id":1}, {"id":4,"deco_id":1,"chara_link_type_id":2},
        {"id":5,"deco_id":1,"chara_link_type_id":2,"dressed_deco_chara_link_id":9})");
    const DecoCharaLinkSeHolder& sounds = *DecoCharaLinkSeHolder::INSTANCE;
    EXPECT_EQ(sounds.FindByDecoId(1)->id, 4);
    EXPECT_EQ(sounds.FindByDecoIdAndCharaLinkTypeIdAndDressedDecoCharaLinkId(1, 2, 9)->id, 5);
    EXPECT_FALSE(sounds.FindByDecoIdAndCharaLinkTypeIdAndDressedDecoCharaLinkId(1, 2, 8));
    Install<DecoArrangeRankHolder>(R"({"id":4}, {"id":23,"rank":2})");
    EXPECT_EQ(DecoArrangeRankHolder::INSTANCE->FindByRankRarity(2, 3)->rank, 2);
    EXPECT_TRUE(DecoArrangeRankHolder::INSTANCE->FindByRankRarity(0, 4));
}
