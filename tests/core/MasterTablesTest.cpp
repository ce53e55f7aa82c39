#include <gtest/gtest.h>

#include "core/tables/BoxHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "core/tables/ProdEventHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"

static MasterJson login() {
    return fromJson<MasterJson>(R"({
        "setting":{"rows":[{"key":"a","value":4}]}, "lv":{"rows":[{"id":1,"enabled":true}]},
        "item":{"rows":[{"id":5,"enabled":true}]}, "deco":{"rows":[{"id":6,"enabled":true}]},
        "localize":{"rows":[{"key":"hello","ja":"やあ"}]}, "prodItem":{"rows":[null,{"id":5},{"id":6}]},
        "box":{"rows":null}, "chara":null})");
}

TEST(MasterTables, ALoginReplacesAllButTheFacilities) {
    Ref<FacilityHolder> facilities = FacilityHolder::INSTANCE;
    MasterTables::Install(login(), Lang::JA);
    EXPECT_EQ(SettingHolder::INSTANCE->FindValueByKey("a"), 4);
    EXPECT_EQ(LocalizeHolder::INSTANCE->GetText("hello"), "やあ");
    EXPECT_EQ(ProductionItemHolder::INSTANCE->rows.size(), 1);  // 6 is no item of the same login
    EXPECT_EQ(BoxHolder::INSTANCE->rows.size(), 0);
    EXPECT_EQ(ProdEventHolder::INSTANCE->FindAll().size(), 0);
    EXPECT_EQ(FacilityHolder::INSTANCE, facilities);
}

TEST(MasterTables, ALoginWithoutTheMostImportantOnesIsRefused) {
    EXPECT_NO_THROW(MasterTables::Check(login()));
    auto refused = [](auto spoil) {
        MasterJson tables = login();
        spoil(tables);
        EXPECT_THROW(MasterTables::Check(tables), Error);
    };
    refused([](MasterJson& tables) { tables.setting = nullptr; });
    refused([](MasterJson& tables) { tables.lv->rows.clear(); });
    refused([](MasterJson& tables) { tables.item->rows = nullptr; });
    refused([](MasterJson& tables) { tables.deco = nullptr; });
    refused([](MasterJson& tables) { tables.localize = nullptr; });
}
