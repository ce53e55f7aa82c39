#include "NetworkTest.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "core/records/LoginBonusData.h"
#include "core/services/TutorialState.h"
#include "engine/base/Json.h"
#include "engine/scene/Templates.h"
#include "net/SyncManager.h"
#include "net/services/DressOffers.h"
#include "net/services/FestivalEvents.h"
#include "net/services/LoginBonuses.h"
#include "net/services/OrderPage.h"
#include "net/services/PicnicEvents.h"

namespace {

// Collects which features hear of news in one sync, as a text: "limited 5 -1, picnic".
struct SyncTest : NetworkTest {
    std::string news;
    void Note(const std::string& what) { news += (news.empty() ? "" : ", ") + what; }

    struct Festival : FestivalEvents {
        SyncTest& test;
        explicit Festival(SyncTest& of) : test(of) {}
        void FetchProdEventInfo() override { test.Note("prodEvent"); }
    };
    struct Bonuses : LoginBonuses {
        SyncTest& test;
        explicit Bonuses(SyncTest& of) : test(of) {}
        void RefreshLoginBonusWith(const List<int>& ids) override { test.Note("loginBonus " + toJson(ids)); }
    };
    struct Dresses : DressOffers {
        SyncTest& test;
        explicit Dresses(SyncTest& of) : test(of) {}
        void FetchDressPresent(const List<int>& ids) override { test.Note("dresses " + toJson(ids)); }
        void FetchDressRentalPromotionData() override { test.Note("promotion"); }
    };
    struct Picnic : PicnicEvents {
        SyncTest& test;
        explicit Picnic(SyncTest& of) : test(of) {}
        void RefreshPicnic() override { test.Note("picnic"); }
    };
    struct Orders : OrderPage {
        SyncTest& test;
        explicit Orders(SyncTest& of) : test(of) {}
        void SyncBonusDisplayWithServer() override { test.Note("bonus"); }
    };
    Handle<SyncManager> sync;

    SyncTest() {
        provided<FestivalEvents> = make<Festival>(*this);
        provided<LoginBonuses> = make<Bonuses>(*this);
        provided<DressOffers> = make<Dresses>(*this);
        provided<PicnicEvents> = make<Picnic>(*this);
        provided<OrderPage> = make<Orders>(*this);
        BeginSession();
        sync = newObject("sync")->add<SyncManager>();
        auto listen = [this](const std::string& name) {
            Ref<GameEventIntInt> event = make<GameEventIntInt>();
            event->RegisterListener({sync, [=, this](int id, int other) {
                                         Note(name + " " + std::to_string(id) + " " + std::to_string(other));
                                     }});
            return event;
        };
        sync->refreshLimitedShopEvent = listen("limited");
        sync->refreshDailyShopEvent = listen("daily");
        sync->refreshVirtualCurrencyLimitedShopEvent = listen("virtual");
    }
    ~SyncTest() override {
        provided<FestivalEvents> = nullptr;
        provided<LoginBonuses> = nullptr;
        provided<DressOffers> = nullptr;
        provided<PicnicEvents> = nullptr;
        provided<OrderPage> = nullptr;
        provided<TutorialState> = nullptr;
    }
    std::string Sync(const std::string& data) {
        server->rule = [data](const std::string&, const std::string&) {
            return TestAnswer{.json = R"("syncData":)" + data};
        };
        news = "";
        sync->OnEventSyncWithServer();
        Run(0.5f);
        return news;
    }
};

}  // namespace

TEST_F(SyncTest, TellsEachFeatureOfItsNews) {
    EXPECT_EQ(Sync("null"), "");
    EXPECT_EQ(Sync("{}"), "");
    EXPECT_EQ(
        Sync(R"({"limitedShopData":{"latestId":5},"dailyShopData":{"latestId":6},
                       "virtualCurrencyLimitedShopData":{"latestId":7},"syncPicnicEvents":{"latestIds":[1]},
                       "syncBonusEvent":{"latestId":2},"syncLoginBonusData":{"latestIds":[3]},
                       "syncDressPresentData":{"latestIds":[4,5]},"syncDressRentalPromotionData":{"latestIds":[6]},
                       "syncProdEvent":{"latestId":8},"farmLikeData":{"userIDs":[1,2]}})"),
        "limited 5 -1, daily 6 -1, virtual 7 -1, picnic, bonus, loginBonus [3], dresses [4,5], promotion, "
        "prodEvent");
    EXPECT_EQ(GameData::INSTANCE->farmLikeData->userIDs.size(), 2);
    GameData::INSTANCE->loginBonusData = fromJson<Ref<LoginBonusData>>(R"({"loginBonuses":[{"id":3}]})");
    EXPECT_EQ(Sync(R"({"syncLoginBonusData":{"latestIds":[3]}})"), "");
    EXPECT_TRUE(GameData::INSTANCE->loginBonusData->loginBonuses);
    EXPECT_EQ(Sync(R"({"syncLoginBonusData":{"latestIds":[]}})"), "");
    EXPECT_FALSE(GameData::INSTANCE->loginBonusData->loginBonuses);
}

// Without a setting, the game asks once a minute, by the server's clock.
TEST_F(SyncTest, AsksAtItsInterval) {
    Run(0.5f);
    EXPECT_EQ(server->log.size(), 0);
    CommonUtil::AddServerDeltaTime(-59000);
    Run(0.2f);
    EXPECT_EQ(server->log.size(), 0);
    struct Tutorial : TutorialState {
        bool IsTutorial() const override { return true; }
    };
    provided<TutorialState> = make<Tutorial>();
    CommonUtil::AddServerDeltaTime(-60000);
    sync->OnEventSyncWithServer();
    Run(0.5f);
    EXPECT_EQ(server->log.size(), 0);
    provided<TutorialState> = nullptr;
    Run(0.5f);
    EXPECT_EQ(server->log, std::vector<std::string>{"sync"});
}
