#include <gtest/gtest.h>

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/base/Resources.h"

using U = UserDataManager;

namespace {

// With the tables that the game ships.
struct NewPlayer : testing::Test {
    void SetUp() override {
        setResourceFolder(CONTENT_DIR);
        Preferences::clear();
        struct Device : DeviceInfo {
            std::string Language() const override { return "ja-JP"; }
            std::string Model() const override { return "a phone"; }
        };
        provided<DeviceInfo> = make<Device>();
        SaveDataManager::Load();
    }
    void TearDown() override {
        provided<DeviceInfo> = nullptr;
        Preferences::clear();
        GameData::INSTANCE = make<GameData>();
    }
};

}  // namespace

TEST_F(NewPlayer, BeginsWithAFarmAndInTheLanguageOfTheDevice) {
    EXPECT_EQ(U::GetLevel(), 1);
    EXPECT_EQ(U::GetCoin(), SettingHolder::INSTANCE->FindValueByKey("initial_coin"));
    EXPECT_EQ(U::GetTileDataList().size(), 5);
    EXPECT_EQ(GameData::INSTANCE->localSaveData->deviceDetail, "a phone");
    Ref<Localize> text = LocalizeHolder::INSTANCE->rows[0];
    EXPECT_EQ(LocalizeHolder::INSTANCE->GetText(text->key), text->ja);

    GameData::INSTANCE->localSaveData->userId = 7;
    SaveDataManager::SaveLocalData();
    SaveDataManager::Load();
    EXPECT_EQ(GameData::INSTANCE->localSaveData->userId, 7);
    EXPECT_EQ(GameData::INSTANCE->localSaveData->vol_bgm, 0.75f);

    Preferences::set("OfflineRecord", "old");
    static int resets;
    resets = 0;
    SaveDataManager::onReset.add([] { ++resets; });
    SaveDataManager::ResetSaveData();
    SaveDataManager::onReset.clear();
    EXPECT_EQ(resets, 1);
    EXPECT_FALSE(Preferences::has("OfflineRecord"));
}

TEST_F(NewPlayer, TheStateAfterMuchPlayComesBackFromItsJson) {
    std::string answer = toJson(GameData::INSTANCE);
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->SetData(*fromJson<Ref<GameData>>(answer));

    Ref<ProductionItem> product = ProductionItemHolder::INSTANCE->rows[0];
    Ref<Deco> deco = DecoHolder::INSTANCE->FindUnobtainedDecoByLevelSorted()[0];
    U::AddCoin(500);
    U::UseCoin(120);
    U::AddFreeJewel(30);
    U::AddPayJewel(10);
    U::UseJewel(15);
    U::AddRecyclePoints(12);
    U::AddSubscriptionPoints(3);
    for (int i = 0; i < 3; ++i) {
        U::AddExp(U::GetExpToNextLevel());
        U::CheckLevelUp();
    }
    U::AddItem(product->id, 6, true);
    U::UseItem(product->id, 2);
    U::AddDeco(deco->id, 3);
    U::UseDeco(U::GetDecoStockId(deco->id), 1);
    U::SetTile(make<TileData>(deco->id, 60, 60));
    U::RemoveTile(55, 55);
    U::SetDecoRank(deco->id, 1);
    U::RemoveDecoFromNewList(U::GetDecoStockId(deco->id));
    U::ChangeFavoriteState(deco->id, true);
    U::AddRecycleHistory(deco->id, 1, 5, U::RecyclePointToCalculate(deco->id, 1));
    U::AddCard(1);
    U::AddProfileIcon(2);
    U::SetProfileIconId(2);
    U::AddWarehouseLevel();
    U::SetExpansionId(1050050);
    U::SetFarmName("テスト");
    U::SetFarmNameLang(Lang::JA);
    U::InitTutorialOrders();
    U::TrashOrderData(2);
    U::InitTutorialPresent();
    U::AddQuestPoints(4);
    U::SetHeartCount(2);
    U::SetStoryToDone(9);
    U::AddProductionBuildTime(make<ProductionFacilityData>(100, 50, false, 1030100, 0, 55, 43));
    U::ProductionBuildEnd({1030100, 55, 43});
    U::AddProductionTree(make<ProductionTreeData>(0, product->id, 0, 61, 60));
    U::StartProductionTree({0, 61, 60}, 1000);
    U::GetProductionKitchenItemList().add(make<ProductionData>());

    EXPECT_EQ(U::GetLevel(), 4);
    EXPECT_EQ(U::GetItemCount(product->id), 4);
    EXPECT_EQ(U::GetDecoCount(deco->id), 2);
    std::string played = toJson(GameData::INSTANCE);
    EXPECT_NE(played, answer);
    EXPECT_EQ(toJson(fromJson<Ref<GameData>>(played)), played);
}
