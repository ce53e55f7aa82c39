#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "core/GameData.h"
#include "core/Migrations.h"
#include "core/SaveDataManager.h"
#include "core/StorageFull.h"
#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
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

TEST_F(SaveDataManagerTest, ASaveWithAFieldOfAnotherTypeIsStillLoaded) {
    StorageManager::Save(KEY, R"({"userId":7,"uuid":"abc","vol_bgm":"loud","serverData":[]})");
    std::string before = Preferences::get(KEY);
    EXPECT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_EQ(save().uuid, "abc");
    EXPECT_EQ(save().vol_bgm, 0);
    EXPECT_EQ(Preferences::get(KEY + ".unreadable-1"), before);
}

// As if older saves had the volume as a word.
struct VolumeBefore {
    std::string vol_bgm;
};
FIELDS(VolumeBefore, vol_bgm)

TEST_F(SaveDataManagerTest, MigrationsCarryOldValuesOver) {
    const Migrations<LocalSaveData> steps{
        [](LocalSaveData& now, const std::string& before) {
            now.vol_bgm = fromJson<VolumeBefore>(before).vol_bgm == "loud" ? 1 : 0.5f;
        },
        [](LocalSaveData&, const std::string&) { throw Error("a bug"); },
        [](LocalSaveData& now, const std::string&) { now.vol_se = now.vol_bgm; },
    };
    LocalSaveData old;
    steps.run(old, 0, R"({"vol_bgm":"loud"})");
    EXPECT_EQ(old.vol_se, 1);
    LocalSaveData newer;
    newer.vol_bgm = 0.25f;
    steps.run(newer, 1, "{}");
    EXPECT_EQ(newer.vol_bgm, 0.25f);
    EXPECT_EQ(newer.vol_se, 0.25f);
    steps.run(newer, steps.version() + 1, "{}");  // stored by a later version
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

// Kills a game that does nothing but save, at one moment after another. Returns what was wrong if the next
// start found no save, or an older one than the game had reported as stored.
static std::string savesSurviveKilling(const std::string& folder) {
    int stored = 0;
    for (int moment = 0; moment < 20; ++moment) {
        int& userId = GameData::INSTANCE->localSaveData->userId;
        Preferences::open(folder);
        userId = stored;
        int reports[2];
        if (pipe(reports) != 0) return "no pipe";
        pid_t game = fork();
        if (!game)
            for (;;) {
                ++userId;
                SaveDataManager::SaveLocalData();
                if (write(reports[1], &userId, sizeof userId) < 0) std::_Exit(1);
            }
        for (int saves = 0; saves < 3; ++saves)
            if (read(reports[0], &stored, sizeof stored) != sizeof stored) return "the game saves nothing";
        usleep(moment * 100);  // somewhere within a later save
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        close(reports[0]);
        close(reports[1]);

        Preferences::open(folder);
        GameData::INSTANCE = make<GameData>();
        if (!SaveDataManager::LoadLocalData()) return "no save can be read";
        if (Preferences::has(KEY + ".unreadable-1")) return "a save was damaged";
        int found = GameData::INSTANCE->localSaveData->userId;
        if (found < stored) return "found " + std::to_string(found) + " after " + std::to_string(stored);
        stored = found;
    }
    return "";
}
static void exitWith(const std::string& problem) {
    std::fprintf(stderr, "%s\n", problem.c_str());
    std::_Exit(problem.empty() ? 0 : 1);
}
TEST_F(SaveDataManagerTest, SurvivesTheEndOfTheGameAtAnyMoment) {
    std::string folder = testing::TempDir() + "killed-saves-" + std::to_string(getpid());
    // In a process of its own: preferences that were opened once stay on the disk.
    EXPECT_EXIT(exitWith(savesSurviveKilling(folder)), testing::ExitedWithCode(0), "");
    std::filesystem::remove_all(folder);
}

// A player whom the device can't save mustn't be taken on: their farm would be lost at the next start.
static std::string onlyWhoIsKeptIsTaken(const std::string& folder) {
    Preferences::open(folder);
    GameData::INSTANCE = make<GameData>();
    SaveDataManager::SetUser({1, "before"});
    std::filesystem::remove_all(folder);
    replaceFile(folder, "in its place, so that nothing can be written");
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    try {
        SaveDataManager::SetUser({2, "new"});
        return "taken";
    } catch (const StorageFull&) {
        if (save.userId != 1 || save.uuid != "before") return "somebody else is there";
    }
    std::filesystem::remove(folder);
    if (!SaveDataManager::SaveLocalData()) return "not tried again";
    Preferences::open(folder);
    GameData::INSTANCE = make<GameData>();
    SaveDataManager::LoadLocalData();
    return GameData::INSTANCE->localSaveData->uuid == "before" ? "" : "somebody else was kept";
}
TEST_F(SaveDataManagerTest, AUserWhoCantBeSavedIsRefused) {
    std::string folder = testing::TempDir() + "full-device-" + std::to_string(getpid());
    EXPECT_EXIT(exitWith(onlyWhoIsKeptIsTaken(folder)), testing::ExitedWithCode(0), "");
    std::filesystem::remove_all(folder);
}

// The player begins a farm on a friend's server, and comes back to their own.
TEST_F(SaveDataManagerTest, ChangingFarmsKeepsTheProgressOfEach) {
    auto isNamed = [](const std::string& key) {
        return [key](const OwnFarm& farm) { return farm.uuid == key; };
    };
    SaveDataManager::SetUser({1, "home"});
    save().secretFlowerGardenUnLock = true;
    SaveDataManager::SetUser({1, "never seen", true});
    EXPECT_FALSE(save().secretFlowerGardenUnLock);
    SaveDataManager::SetUser({1, "at a friend's"});
    Restart();
    ASSERT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_FALSE(save().EnterFarmThat(isNamed("never seen")));
    EXPECT_EQ(save().uuid, "at a friend's");
    EXPECT_TRUE(save().EnterFarmThat(isNamed("home")));
    EXPECT_TRUE(save().secretFlowerGardenUnLock);
    ASSERT_EQ(save().leftFarms.size(), 1);
    EXPECT_EQ(save().leftFarms[0]->uuid, "at a friend's");
}

// The farm that is played is stored in the save itself, so LocalSaveData needs all fields of OwnFarm.
TEST_F(SaveDataManagerTest, LocalSaveDataHasAllFieldsOfOwnFarm) {
    Set<std::string> kept;
    for (const Field& field : typeOf<LocalSaveData>.fields) kept.add(field.name);
    for (const Field& field : typeOf<OwnFarm>.fields) EXPECT_TRUE(kept.has(field.name)) << field.name;
}

// Older saves knew farms, and their unsent edits, by the server's address, since all servers number their
// players in the same way.
TEST_F(SaveDataManagerTest, OlderSavesKeepTheirFarmsAndUnsentEdits) {
    auto edits = [](const std::string& of) {
        return StorageManager::Encode(R"({"userId":7,"of":")" + of + "\"}");
    };
    StorageManager::Save(KEY, R"({"userId":7,"uuid":"here","farmServer":"http://a/","leftFarms":[
        {"userId":7,"uuid":"left","server":"http://b/"},{"userId":8,"uuid":"other","server":"http://a/"}]})");
    Preferences::set("farmactions http://a/", edits("here"));
    Preferences::set("farmactions http://b/", edits("left"));
    Restart();
    ASSERT_TRUE(SaveDataManager::LoadLocalData());
    EXPECT_EQ(Preferences::get(save().KeyOfEdits()), edits("here"));
    EXPECT_EQ(Preferences::get(save().leftFarms[0]->KeyOfEdits()), edits("left"));
    EXPECT_FALSE(Preferences::has(save().leftFarms[1]->KeyOfEdits()));
    EXPECT_FALSE(Preferences::has("farmactions http://a/"));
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
