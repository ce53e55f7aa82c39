#include <gtest/gtest.h>

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Preferences.h"

namespace {

const std::string KEY = "localsavedata";

struct SaveDataManagerTest : testing::Test {
    void SetUp() override {
        Preferences::clear();
        GameData::INSTANCE = make<GameData>();
    }
    void TearDown() override { SetUp(); }
    static LocalSaveData& save() { return *GameData::INSTANCE->localSaveData; }
    static void Restart() { GameData::INSTANCE = make<GameData>(); }
};

}  // namespace

TEST_F(SaveDataManagerTest, ComesBackAfterARestart) {
    save().userId = 7;
    save().uuid = "abc";
    save().vol_bgm = 0.75f;
    save().serverData->hostServerType = HostServerType::LOCAL;
    SaveDataManager::SaveLocalData();
    Restart();
    EXPECT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_EQ(save().uuid, "abc");
    EXPECT_EQ(save().vol_bgm, 0.75f);
    EXPECT_EQ(save().serverData->GetBaseURL(), "https://127.0.0.1:8008/");
}

TEST_F(SaveDataManagerTest, AnOlderSaveGetsTheDefaultsOfNewFields) {
    StorageManager::Save(KEY, R"({"userId":7,"goneField":[1],"serverData":null})");
    EXPECT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_EQ(save().userId, 7);
    EXPECT_EQ(save().loadingCardIndex, -1);
    EXPECT_TRUE(save().isRetentionSocialSortType);
    EXPECT_TRUE(save().serverData);
}

TEST_F(SaveDataManagerTest, ADamagedSaveIsKeptAndTheLastGoodOneTakesItsPlace) {
    save().userId = 7;
    SaveDataManager::SaveLocalData();
    std::string good = Preferences::get(KEY);
    for (std::size_t cut = 0; cut < good.size(); cut += 7) {  // wherever writing stopped
        Preferences::set(KEY, good.substr(0, cut));
        Restart();
        ASSERT_TRUE(SaveDataManager::LoadLocalData()) << cut;
        ASSERT_EQ(save().userId, 7) << cut;
    }
    Preferences::clear();
    Preferences::set(KEY, "first");
    EXPECT_FALSE(SaveDataManager::LoadLocalData());
    EXPECT_FALSE(SaveDataManager::LoadLocalData());
    SaveDataManager::SaveLocalData();
    Preferences::set(KEY, "second");
    EXPECT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_EQ(Preferences::get(KEY + ".unreadable-1"), "first");
    EXPECT_EQ(Preferences::get(KEY + ".unreadable-2"), "second");
    EXPECT_FALSE(Preferences::has(KEY + ".unreadable-3"));
}

TEST_F(SaveDataManagerTest, EveryServerHasItsOwnAccount) {
    save().SetLocalUserIdAndUuid(1, "one");
    save().SetPackageUserIdAndUuid(2, "two");
    save().SetUserIdAndUuidBasedOn(HostServerType::LOCAL);
    int id;
    std::string uuid;
    save().GetUserIdAndUuid(id, uuid);
    EXPECT_EQ(id, 1);
    EXPECT_EQ(uuid, "one");
    save().SetUserIdAndUuidBasedOn(HostServerType::PACKAGE_CONFIG);
    EXPECT_EQ(save().uuid, "two");
    save().SetUserIdAndUuidBasedOn(HostServerType::DUMMY);
    EXPECT_EQ(save().userId, 0);
}
