#include <gtest/gtest.h>

#include "app/AttributionManager.h"
#include "app/services/AttributionService.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/WarehouseHolder.h"

namespace {

struct Counter : AttributionService {
    void SendEvent(const std::string& name, const Map<std::string, std::string>& values) override {
        sent += name;
        for (auto [key, value] : values) sent += " " + key + "=" + value;
        sent += "\n";
    }
    std::string Version() const override { return "6.1"; }
    std::string sent;
};

}  // namespace

TEST(AttributionManagerTest, MilestonesAreReportedAndOtherStepsAreNot) {
    auto levels = make<LevelHolder>();
    levels->rows.add(make<Level>(Level{.id = 7, .enabled = true, .lvup_deco = 1040100}));
    levels->rows.add(make<Level>(Level{.id = 8, .enabled = true, .lvup_deco = 2000100}));
    LevelHolder::Install(levels);
    auto facilities = make<ProductionBaseHolder>();
    facilities->rows.add(make<ProductionBase>(ProductionBase{.id = 1040100}));
    ProductionBaseHolder::Install(facilities);
    auto warehouse = make<WarehouseHolder>();
    for (int level : {1, 2}) warehouse->rows.add(make<Warehouse>(Warehouse{.id = level, .capacity = 20}));
    WarehouseHolder::Install(warehouse);

    auto counter = make<Counter>();
    provided<AttributionService> = counter;
    AttributionManager events;
    for (int level : {4, 5, 7, 8, 20, 99}) events.SendOriginalLevelupEventIfNecessary(level);
    events.SendLevelAchievedEvent(4);
    events.SendExpandWarehouseEventIfNecessary(1, 120);   // the first expansion counts
    events.SendExpandWarehouseEventIfNecessary(2, 310);   // grows from 290, past a hundred
    events.SendExpandWarehouseEventIfNecessary(2, 330);   // grows from 310, past none
    events.SendExpandWarehouseEventIfNecessary(2, 1100);  // above the largest that counts
    events.SendExpandWarehouseEventIfNecessary(3, 500);   // no such level
    events.SendCheckAttributionVersionEvent();
    provided<AttributionService> = nullptr;
    EXPECT_EQ(counter->sent,
              "af_level_5\naf_level_7\naf_level_20\naf_level_achieved af_level=4\naf_expand_storage120\n"
              "af_expand_storage310\naf_version_check_at_login_event_6.1\n");
}
