#include <fstream>

#include "Farmer.h"
#include "ServerTest.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Json.h"
#include "net/services/ErrorPopup.h"
#include "net/wire/FarmApi.h"
#include "net/wire/ProductionApi.h"

namespace {

std::string everything() {
    const GameData& player = *GameData::INSTANCE;
    return toJson(*player.tileData) + toJson(*player.itemList) + toJson(player.decoList->playerDecos) +
           toJson(*player.coreData);
}
std::string disagreement(const std::string& log) { return log.find("differently") == log.npos ? "" : log; }

}  // namespace

TEST_F(ServerTest, TheFarmIsThereAfterTheServerWasKilled) {
    Enter();
    Farmer farmer{*network.get()};
    farmer.Place(Farmer::FLOWERS, 48, 53);
    farmer.Place(Farmer::FLOWERS, 49, 53);
    farmer.Move(49, 53, 57, 59);
    farmer.PutAway(48, 53);
    farmer.Plant(55, 51);
    farmer.Plant(55, 53);
    network->UpdateFarm().Then(Hear());
    Finish();
    Pass(61);
    farmer.Harvest(55, 51);
    network->UpdateFarm().Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ok. ");
    KillServer();

    std::string before = everything();
    StartServer();
    Enter();
    EXPECT_EQ(everything(), before);
    EXPECT_EQ(UserDataManager::GetItemCount(Farmer::STRAWBERRY), 1);
    EXPECT_EQ(disagreement(Log()), "");
}

TEST_F(ServerTest, ALostAnswerIsSentAgainWhenTheRequestIsRepeated) {
    Enter();
    Farmer farmer{*network.get()};
    int flowers = UserDataManager::GetDecoCount(Farmer::FLOWERS);
    SetFaults(R"([{"path":"api/v1/farm/update","lost":true,"times":2}])");
    farmer.Place(Farmer::FLOWERS, 48, 53);
    network->UpdateFarm().Then(Hear());
    Finish();
    network->GetTileData().Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ok. ");
    Enter();
    EXPECT_EQ(UserDataManager::GetDecoCount(Farmer::FLOWERS), flowers - 1);
}

// Each of these is refused, and changes nothing; the others of its batch are done.
TEST_F(ServerTest, ImpossibleEditsAreRefusedAlone) {
    bool isPlanted = false;
    std::string states[2];  // without and with a flowerbed
    auto edit = [&](const List<Ref<FarmAction>>& others) {
        isPlanted = !isPlanted;
        UpdateFarmReq request;
        for (const Ref<FarmAction>& each : others) request.actions.add(each);
        request.actions.add(isPlanted ? make<FarmAction>(R"({"decoId":3000200,"x":48,"y":53})", "deco-create")
                                      : make<FarmAction>(R"({"x":48,"y":53})", "deco-remove"));
        EXPECT_EQ(Ask(Api::UpdateFarm, request)->refused, others.size());
        Enter();
    };
    Enter();
    for (int i = 0; i < 2; ++i) {
        edit({});
        states[isPlanted] = everything();
    }
    ASSERT_NE(states[0], states[1]);

    struct Case {
        const char *type, *action, *reason;
    };
    for (const Case& wrong : {
             Case{"deco-create", R"({"decoId":3000200,"x":5,"y":5})", "land that the player doesn't own"},
             Case{"deco-create", R"({"decoId":3000200,"x":-1,"y":5})", "off the farm"},
             Case{"deco-create", R"({"decoId":3000200,"x":2147483647,"y":5})", "off the farm"},
             Case{"deco-create", R"({"decoId":77,"x":48,"y":53})", "there is no deco 77"},
             Case{"deco-create", R"({"decoId":4000500,"x":48,"y":53})", "aren't in stock"},
             Case{"deco-move",
                  R"({"arrangeDecoId":2000100,"previousX":55,"previousY":51,"currentX":50,"currentY":50})",
                  "can't become"},
             Case{"deco-remove", R"({"x":5,"y":5})", "land that the player doesn't own"},
             Case{"plant-create", R"({"itemId":10112,"x":55,"y":51})", "still locked"},
             Case{"plant-create", R"({"itemId":30101,"x":55,"y":51})", "doesn't grow there"},
             Case{"plant-harvest", R"({"x":55,"y":51})", "nothing grows"},
             Case{"tile-expand", R"({"expansionId":1045040})", "the level allows no further area"},
             Case{"tile-expand", R"({"expansionId":1000000})", "isn't next to"},
             Case{"tile-expand", R"({"expansionId":7})", "can't be opened"},
             Case{"tree-acquire", R"({"x":55,"y":51})", "no fruit tree"},
             Case{"dance", "{}", "no farm action dance"},
             Case{"deco-create", "{", "here should be a key"},
         }) {
        edit({make<FarmAction>(wrong.action, wrong.type)});
        EXPECT_NE(Log().find(wrong.reason), std::string::npos) << wrong.reason;
        EXPECT_EQ(everything(), states[isPlanted]) << wrong.type << wrong.action;
    }
}

TEST_F(ServerTest, ThePlayerHearsOfARefusedEditAndFindsTheFarmAsItWasSaved) {
    struct Popup : ErrorPopup {
        void Show(const std::string&, const std::string& message) override { said = message; }
        std::string said;
    };
    Ref<Popup> popup = make<Popup>();
    provided<ErrorPopup> = popup;
    Enter();
    Farmer farmer{*network.get()};
    int flowers = UserDataManager::GetDecoCount(Farmer::FLOWERS);
    farmer.Place(Farmer::FLOWERS, 5, 5);  // isn't the player's land
    farmer.Place(Farmer::FLOWERS, 48, 53);
    network->UpdateFarm();
    Finish();
    EXPECT_NE(popup->said.find("couldn't be saved"), std::string::npos) << popup->said;
    Enter();
    EXPECT_EQ(UserDataManager::GetDecoCount(Farmer::FLOWERS), flowers - 1);
    provided<ErrorPopup> = nullptr;
}

TEST_F(ServerTest, GoodsCanBeCollectedAFewSecondsEarly) {
    constexpr int BREAD = 40401, AHEAD = 3;  // seconds
    std::ofstream(folder + "/begin.json")
        << R"({"level": 12, "items": {"10103": 9}, "tiles": [{"decoId": 1040400, "x": 57, "y": 57, "cropId": -1}]})";
    auto secondsOf = [](int item) { return ProductionItemHolder::INSTANCE->FindById(item)->time; };
    Enter();
    Farmer{*network.get()}.FeedCow(55, 43);
    Finish();
    Pass(secondsOf(Farmer::MILK) - AHEAD);
    TakeProductionItemAnimalReq milk;
    milk.x = 55;
    milk.y = 43;
    milk.count = 1;
    EXPECT_EQ(Try(Api::TakeProductionItemAnimal, milk), "ok. ");

    StartProductionItemKitchenReq dough;
    dough.x = dough.y = 57;
    dough.itemId = BREAD;
    EXPECT_EQ(Try(Api::StartProductionItemKitchen, dough), "ok. ");
    Pass(secondsOf(BREAD) - AHEAD);
    TakeProductionItemKitchenReq bread;
    bread.x = bread.y = 57;
    bread.showcaseIndexes = {0};
    bread.acquiredAt += (AHEAD + 1) * 1000;
    EXPECT_EQ(Try(Api::TakeProductionItemKitchen, bread), "ok. ");
}
