#include "Farmer.h"
#include "ServerTest.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "engine/scene/Engine.h"
#include "engine/system/WebRequest.h"
#include "net/services/ErrorPopup.h"

namespace {

struct Popup : ErrorPopup {
    bool isShown = false;
    int count = 0;
    bool IsShown() const override { return isShown; }
    void Show(const std::string&, const std::string&) override {
        isShown = true;
        ++count;
    }
};

}  // namespace

TEST_F(ServerTest, EveryAnswerBringsANewSessionId) {
    Enter();
    Set<std::string> ids;
    for (auto call : {&NetworkManager::GetAssetList, &NetworkManager::GetSyncData,
                      &NetworkManager::GetCoreData, &NetworkManager::UpdateFarm}) {
        EXPECT_TRUE(ids.add(GameData::INSTANCE->sessionData->sessionId));
        (network.get()->*call)().Then(Hear());
        Finish();
    }
    EXPECT_TRUE(ids.add(GameData::INSTANCE->sessionData->sessionId));
    EXPECT_EQ(heard, "ok. ok. ok. ok. ");
}

// Every tenth answer is lost, cut short, garbled or far too late, and the server is killed twice. A pot of
// flowers goes to and fro, so a move that is missing or done twice makes the next one impossible.
TEST_F(ServerTest, NoEditIsLostOrDoneTwiceOnATerribleLine) {
    Ref<Popup> popup = make<Popup>();
    provided<ErrorPopup> = popup;
    // The game's time passes faster than the server's: an answer that takes a second there is too late here.
    auto run = [&] {
        for (int i = 0; i < 20000 && (network->GetQueueCount() || WebRequest::underWay()); ++i) {
            if (WebRequest::underWay()) WebRequest::wait(0.002f);
            Engine::runFrame(0.25f);
        }
        ASSERT_EQ(network->GetQueueCount(), 0);
    };
    auto enter = [&] {
        do {
            popup->isShown = false;
            network->Reset();
            network->SessionAndLogin();
            run();
        } while (popup->isShown);
    };
    Enter();
    Farmer farmer{*network.get()};
    farmer.Place(Farmer::FLOWERS, 48, 53);
    network->UpdateFarm();
    run();

    std::string faults;
    const char* const kinds[] = {R"("lost":true,"times":5)", R"("cut":true)", R"("garbled":true)",
                                 R"("delay":1000)"};
    for (int i = 0; i < 16; ++i)
        faults +=
            (i ? ",{" : "{") + std::string(kinds[i % 4]) + ",\"after\":" + std::to_string(9 * i + 9) + "}";
    SetFaults("[" + faults + "]");

    constexpr int MOVES = 91;
    for (int move = 0; move < MOVES; ++move) {
        farmer.Move(48 + move % 2, 53, 49 - move % 2, 53);
        if (move % 3 == 0) network->GetCoreData();
        bool isKilled = move == 30 || move == 60;
        if (isKilled) KillServer();
        run();
        if (isKilled) StartServer();
        if (popup->isShown) enter();
    }
    SetFaults("[]");
    network->UpdateFarm();
    run();
    enter();
    provided<ErrorPopup> = nullptr;
    EXPECT_GT(popup->count, 3);
    EXPECT_EQ(Log().find("refused with 400"), std::string::npos);
    EXPECT_EQ(Log().find("Nothing stands"), std::string::npos);
    int x = 0;
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList())
        if (tile->decoId == Farmer::FLOWERS && tile->y == 53) x = tile->x;
    EXPECT_EQ(x, 48 + MOVES % 2);
}
