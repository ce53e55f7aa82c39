#include <gtest/gtest.h>

#include <regex>

#include "core/GameData.h"
#include "core/LotteryKind.h"
#include "core/UserDataManager.h"
#include "core/VideoLottery.h"
#include "core/records/OrderEntity.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"

using U = UserDataManager;

// The tables as the content build packs them, under the rules that read them.
class ShippedTables : public testing::Test {
protected:
    static void SetUpTestSuite() {
        setResourceFolder(CONTENT_DIR);
        onLog.add([](std::string text, std::string, LogLevel level) {
            EXPECT_EQ(level, LogLevel::Message) << text;  // a warning tells of a broken deco family
        });
        MasterTables::LoadLocal(Lang::EN);
        onLog.clear();
    }
    void SetUp() override {
        GameData::INSTANCE = make<GameData>();
        U::InitUserData();
    }
    void TearDown() override { GameData::INSTANCE = make<GameData>(); }
};

// The table that a login calls "charaTalk" is in chara_talk.json.
static std::string fileOf(const std::string& loginKey) {
    if (loginKey == "welcomepackage") return "welcome_package";
    std::string name;
    for (char c : loginKey)
        name += c >= 'A' && c <= 'Z' ? std::string("_") + char(c - 'A' + 'a') : std::string(1, c);
    return name;
}

// A column that the code doesn't know, or one that the content lacks, would be passed over in silence.
TEST_F(ShippedTables, HaveTheColumnsThatTheCodeKnows) {
    auto check = [](const std::string& file, const Type& type) {
        std::string text = readText("Json/" + file + ".json");
        AnyRef table = type.makeRecord();
        fromJson(text, table.raw(), type);
        static const std::regex wholeFraction(R"(\.0(?=[,\]}])|\n$)");
        EXPECT_EQ(toJson(table.raw(), type), std::regex_replace(text, wholeFraction, "")) << file;
    };
    check("facility", typeOf<FacilityHolder>);
    for (const Field& field : typeOf<MasterJson>.fields) check(fileOf(field.name), *field.type->of);
    EXPECT_EQ(typeOf<MasterJson>.fields.size, sizeof(MasterJson) / sizeof(AnyRef))
        << "FIELDS(MasterJson, ...) must name each of its tables, or a login leaves them out";
}

TEST_F(ShippedTables, LeadToTheHighestLevel) {
    const LevelHolder& levels = *LevelHolder::INSTANCE;
    for (int level = 2; level <= levels.maxLevel; ++level) {
        EXPECT_GT(U::GetExpToNextLevel(), 0) << level;
        U::AddExp(U::GetExpToNextLevel());
        U::CheckLevelUp();
        ASSERT_EQ(U::GetLevel(), level);
    }
    EXPECT_EQ(U::GetExpToNextLevel(), 0);
    for (auto [decoId, count] : U::GetDecoDict()) {
        EXPECT_TRUE(DecoHolder::INSTANCE->FindById(decoId)) << decoId;
        EXPECT_GT(count, 0) << decoId;
    }
}

// From the level on at which a product is asked for, its producer and its ingredients can be had.
TEST_F(ShippedTables, LetEveryProductBeMade) {
    for (const Ref<ProductionItem>& item : ProductionItemHolder::INSTANCE->rows) {
        Ref<Deco> producer = DecoHolder::INSTANCE->FindById(item->deco_id);
        ASSERT_TRUE(producer) << item->id;
        EXPECT_TRUE(ProductionBaseHolder::INSTANCE->FindById(item->deco_id)) << item->id;
        EXPECT_LE(producer->unlock_lv, item->unlock_lv) << item->id;
        EXPECT_GT(item->time, 0) << item->id;
        EXPECT_GT(item->order_coin, 0) << item->id;
        for (auto [material, count] : ProductionItemHolder::INSTANCE->GetMaterials(item->id)) {
            Ref<ProductionItem> ingredient = ProductionItemHolder::INSTANCE->FindById(material);
            ASSERT_TRUE(ingredient) << item->id << " needs " << material;
            EXPECT_LE(ingredient->unlock_lv, item->unlock_lv) << item->id << " needs " << material;
            EXPECT_GT(count, 0) << item->id;
        }
    }
}

TEST_F(ShippedTables, BringAPresentBoxEveryTime) {
    for (int delivery = 0; delivery < 100; ++delivery)
        for (bool quest : {false, true}) {
            U::CalcNextBoxId(quest, true);
            Ref<Box> box =
                BoxHolder::INSTANCE->FindById(quest ? U::GetQuestBoxId() : U::GetNextPresentBoxId());
            ASSERT_TRUE(box) << delivery;
            EXPECT_LE(box->CalcCoinMinMax(1).min, box->CalcCoinMinMax(1).max) << box->id;
            if (quest) EXPECT_GT(U::GetTotalQuestPoints(), 0) << box->id;
        }
}

TEST_F(ShippedTables, TeachWithThreeOrdersAndAPresent) {
    U::InitTutorialOrders();
    U::InitTutorialPresent();
    for (auto [slot, order] : U::GetOrderDataDict()) {
        Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(order->ingredients[0]->itemId);
        ASSERT_TRUE(item) << slot;
        EXPECT_EQ(item->unlock_lv, 1) << slot;
        EXPECT_GT(order->coin, 0) << slot;
    }
    EXPECT_GT(U::GetPresentBoxes().size(), 0);
}

TEST_F(ShippedTables, HaveTheTextsWhoseKeysTheCodePutsTogether) {
    for (Lang lang : {Lang::EN, Lang::JA, Lang::ZH_TW}) {
        LocalizeHolder::SetMap(lang);
        const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
        auto check = [](const std::string& text) {
            for (const char* problem : {"NO KEY", "EMPTY :", "FORMAT ERROR"})
                EXPECT_FALSE(text.starts_with(problem)) << text;
        };
        for (const Ref<Item>& item : ItemHolder::INSTANCE->rows) check(texts.GetItemGuide(item->id));
        for (const Ref<Quest>& quest : QuestHolder::INSTANCE->FindAll())
            check(texts.GetQuestDetails(int(quest->type), quest->required_num, false, "x"));
        for (int category = 0; category <= 7; ++category) check(texts.GetProducerName(category));
        for (PresentType type : {PresentType::COIN, PresentType::XP, PresentType::JEWEL_FREE,
                                 PresentType::CARD, PresentType::PROFILE_ICON})
            check(texts.GetPresentTypeOrName(type, 1));
        check(texts.GetPicnicPointHelpText());
    }
    LocalizeHolder::SetMap(Lang::EN);
}

// A draw without any deco to win would cost jewels for nothing.
TEST_F(ShippedTables, HaveDecosForEachLotteryDraw) {
    for (const LotteryKind& kind : LotteryKind::All())
        EXPECT_TRUE(kind.Odds() <= 0 || kind.FindDecoLotteries(0).size()) << kind.rarity << kind.pickup;
    for (int rarity : {Rarity::NORMAL, Rarity::RARE})
        EXPECT_TRUE(VideoLottery::GetDecoVideoLotteries(rarity).size());
    for (int i = 0; i < 1000; ++i) VideoLottery::Draw(0);
}
