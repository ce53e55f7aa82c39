#include <filesystem>

#include "ServerTest.h"
#include "core/records/LocalSaveData.h"
#include "net/wire/InventoryApi.h"

namespace {

// Several servers, each of which gives its first player the same id, and players with several farms.
struct VisitTest : ServerTest {
    std::string house = "home";

    static LocalSaveData& save() { return *GameData::INSTANCE->localSaveData; }

    // Changes to the server of another house, which has another address each time.
    void GoTo(const std::string& next) {
        KillServer();
        std::filesystem::rename(folder + "/data", folder + "/" + std::exchange(house, next));
        if (std::filesystem::exists(folder + "/" + house))
            std::filesystem::rename(folder + "/" + house, folder + "/data");
        port = 0;
        StartServer();
        save().serverData->localPort = port;
        save().serverData->localHostName =
            save().serverData->localHostName == "localhost" ? "127.0.0.1" : "localhost";
    }
    std::string Find() {
        network->Reset();
        network->FindFarm().Then(Hear());
        Finish();
        return std::exchange(heard, "");
    }
    std::string CodeToMove() { return Ask(Api::GetModelChangeToken, GetModelChangeTokenReq())->token; }
    void TakeOver(int userId, const std::string& code) {
        ModelChangeReq request;
        request.originalUserId = userId;
        request.token = code;
        network->ModelChange(request).Then(Hear());
        Finish();
        EXPECT_EQ(std::exchange(heard, ""), "ok. ");
        Enter();
        EXPECT_EQ(save().userId, userId);
    }
};

}  // namespace

TEST_F(VisitTest, EachServersFarmIsFoundAlthoughItsAddressChanges) {
    EXPECT_EQ(Find(), "ok. ") << "a new device has no farm to look for";
    Enter();
    std::string home = save().uuid;
    GoTo("a friend's");
    EXPECT_EQ(Find(), "401 55. ");
    EXPECT_EQ(save().uuid, home) << "the farm at home is kept until the player begins a new one";
    network->CreateUser();
    Finish();
    Enter();
    std::string friends = save().uuid;
    for (int i = 0; i < 2; ++i) {
        GoTo("home");
        EXPECT_EQ(Find(), "ok. ");
        EXPECT_EQ(save().uuid, home);
        Enter();
        GoTo("a friend's");
        EXPECT_EQ(Find(), "ok. ");
        EXPECT_EQ(save().uuid, friends);
        Enter();
    }
    EXPECT_EQ(save().leftFarms.size(), 1);
}

// A sister plays on the computer at home for some days, and takes her farm with her again.
TEST_F(VisitTest, ATakenOverFarmLeavesTheDevicesOwnFarmInPlace) {
    Enter();
    int sister = save().userId;
    std::string code = CodeToMove();

    NewDevice();
    Enter();
    std::string brothers = save().uuid;
    TakeOver(sister, code);
    EXPECT_EQ(Find(), "ok. ");
    EXPECT_EQ(save().userId, sister);
    code = CodeToMove();
    LocalSaveData computer = save();

    NewDevice();
    Enter();
    TakeOver(sister, code);
    save() = computer;
    EXPECT_EQ(Find(), "ok. ");
    EXPECT_EQ(save().uuid, brothers);
}
