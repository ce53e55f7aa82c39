#include "PlayerTest.h"

#include <utility>

#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/services/ShownStock.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

void PlayerTest::SetUp() {
    GameData::INSTANCE = make<GameData>();
    Install<SettingHolder>(R"(
        {"key":"coin_upper_limit","value":1000}, {"key":"jewel_upper_limit","value":100},
        {"key":"jewel_purchasable_upper_limit","value":150}, {"key":"xp_pool_upper_limit","value":50},
        {"key":"subscription_point_upper_limit","value":1000}, {"key":"recycle_point_limit","value":1000},
        {"key":"deco_upper_limit","value":10}, {"key":"ingredient_item_upper_limit","value":99},
        {"key":"initial_capacity","value":50}, {"key":"expansion_coin1","value":1000},
        {"key":"expansion_coin2","value":500}, {"key":"reward_video_limit_order_wait","value":2})");
    Install<WarehouseHolder>(R"({"id":1,"capacity":10}, {"id":2,"capacity":10}, {"id":3,"capacity":20})");
    // Item 1 is produced, item 7 is a tool. Deco 20 has a variant 21 and a second rank, 22.
    Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1}, {"id":7,"enabled":true,"type":2})");
    Install<DecoHolder>(R"(
        {"id":20,"enabled":true,"arrange_rank":1,"rarity":2,"type":2},
        {"id":21,"enabled":true,"arrange_rank":0,"arrange_base_deco_id":20,"rarity":2,"type":2},
        {"id":22,"enabled":true,"arrange_rank":2,"origin_deco_id":20,"rarity":2,"type":2},
        {"id":1010100,"enabled":true,"arrange_rank":1,"type":1})");
    Install<LevelHolder>(R"(
        {"id":1,"enabled":true}, {"id":2,"enabled":true,"xp":10,"lvup_jewel":3,"lvup_field":2,"lvup_deco":20},
        {"id":3,"enabled":true,"xp":20,"lvup_deco":20})");

    auto events = newObject("events")->add<EventList>();
    for (const Field& field : typeOf<EventList>.fields) {
        AnyRef& event = *reinterpret_cast<AnyRef*>(reinterpret_cast<char*>(events.get()) + field.offset);
        std::string name = field.name;
        auto listen = [&](auto made, auto listener) {
            made->RegisterListener({events, listener});
            event = made;
        };
        if (field.type->of == &typeOf<GameEvent>) listen(make<GameEvent>(), [this, name] { Hear(name); });
        if (field.type->of == &typeOf<GameEventIntInt>)
            listen(make<GameEventIntInt>(), [this, name](int a, int b) {
                Hear(name + " " + std::to_string(a) + " " + std::to_string(b));
            });
        if (field.type->of == &typeOf<GameEventIntIntInt>)
            listen(make<GameEventIntIntInt>(), [this, name](int a, int b, int c) {
                Hear(name + " " + std::to_string(a) + " " + std::to_string(b) + " " + std::to_string(c));
            });
    }

    struct Bar : ShownBalances {
        explicit Bar(PlayerTest& of) : test(of) {}
        void AddCoins(int amount) override { test.Hear("coins " + std::to_string(amount)); }
        void AddJewels(int amount) override { test.Hear("jewels " + std::to_string(amount)); }
        PlayerTest& test;
    };
    struct Shop : ShownPoints {
        explicit Shop(PlayerTest& of) : test(of) {}
        void AddPoints(int amount) override { test.Hear("points " + std::to_string(amount)); }
        void AddRecyclePoints(int amount) override { test.Hear("recycle points " + std::to_string(amount)); }
        PlayerTest& test;
    };
    provided<ShownBalances> = make<Bar>(*this);
    provided<ShownPoints> = make<Shop>(*this);
}
void PlayerTest::TearDown() {
    provided<ShownBalances> = nullptr;
    provided<ShownPoints> = nullptr;
    provided<ShownStock> = nullptr;
    Engine::endScene();
    GameData::INSTANCE = make<GameData>();
}
std::string PlayerTest::Heard() { return std::exchange(heard, ""); }
