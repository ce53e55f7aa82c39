#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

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
    for (std::size_t cut = 0; cut < good.size(); cut += 61) {  // wherever writing stopped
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

// Ends the game at one moment after another while it does nothing but save. True when every start found a
// save that was no older than the last one known to be on the disk.
static bool savesSurviveKilling(const std::string& folder) {
    int last = 0;
    for (int microseconds = 500; microseconds < 30000; microseconds += 1500) {
        int& userId = GameData::INSTANCE->localSaveData->userId;
        Preferences::open(folder);
        userId = ++last;
        SaveDataManager::SaveLocalData();
        pid_t game = fork();
        if (!game)
            for (;; ++userId) SaveDataManager::SaveLocalData();
        usleep(microseconds);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);

        Preferences::open(folder);
        GameData::INSTANCE = make<GameData>();
        if (!SaveDataManager::LoadLocalData() || Preferences::has(KEY + ".unreadable-1")) return false;
        if (GameData::INSTANCE->localSaveData->userId < last) return false;
        last = GameData::INSTANCE->localSaveData->userId;
    }
    return last > 50;  // it really was saving
}
TEST_F(SaveDataManagerTest, SurvivesTheEndOfTheGameAtAnyMoment) {
    std::string folder = testing::TempDir() + "killed-saves-" + std::to_string(getpid());
    // In a process of its own: preferences that were opened once stay on the disk.
    EXPECT_EXIT(std::_Exit(savesSurviveKilling(folder) ? 0 : 1), testing::ExitedWithCode(0), "");
    std::filesystem::remove_all(folder);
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
