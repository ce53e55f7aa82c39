#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/records/PresentEntity.h"
#include "core/services/CardDisplay.h"
#include "core/services/LocalNotifications.h"
#include "core/services/PresentIcons.h"
#include "core/services/ServerCalls.h"
#include "core/services/TutorialState.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/SettingHolder.h"

using U = UserDataManager;

// Records what the screen is told to show, too.
class Presents : public PlayerTest {
protected:
    void SetUp() override {
        PlayerTest::SetUp();
        struct Album : CardDisplay {
            explicit Album(Presents& of) : test(of) {}
            void ShowCard(int cardId, const Action<>& onFinish) override {
                test.Hear("card " + std::to_string(cardId));
                test.finish = onFinish;
            }
            Presents& test;
        };
        struct Icons : PresentIcons {
            explicit Icons(Presents& of) : test(of) {}
            void ShowQueuedPresentMoveIcons() override {
                int count = 0;
                while (auto items = U::DequeuePresentItemsForMoving()) count += items.size();
                test.Hear("icons " + std::to_string(count));
            }
            Presents& test;
        };
        provided<CardDisplay> = make<Album>(*this);
        provided<PresentIcons> = make<Icons>(*this);
    }
    void TearDown() override {
        provided<CardDisplay> = nullptr;
        provided<PresentIcons> = nullptr;
        PlayerTest::TearDown();
    }
    std::string Receive(std::initializer_list<std::pair<PresentType, int>> rewards, bool wait = false) {
        List<Ref<PresentBoxItem>> items;
        for (auto [type, code] : rewards) items.add(make<PresentBoxItem>(1, code, type));
        EventList::instance.get()->OnCardAdd = nullptr;
        EventList::instance.get()->OnCoinChange = nullptr;
        EventList::instance.get()->QuestEvent = nullptr;
        U::AddPresentItems(items, wait);
        return Heard();
    }
    Action<> finish;
};

TEST_F(Presents, IconsFlyAtOnceUnlessCardsOrBoxesAreShown) {
    using enum PresentType;
    EXPECT_EQ(Receive({{COIN, 0}}), "icons 1");
    EXPECT_EQ(Receive({}), "icons 0");
    EXPECT_EQ(Receive({{COIN, 0}}, true), "");
    EXPECT_EQ(Receive({{PRESENT_BOX, 3}, {COIN, 0}}), "");
    EXPECT_EQ(Receive({{CARD, 5}, {COIN, 0}, {CARD, 6}}), "card 5, card 6");
    finish();
    EXPECT_EQ(Heard(), "icons 5");  // also those of earlier presents, which had to wait
    EXPECT_EQ(Receive({{CARD, 7}, {PRESENT_BOX, 3}}), "card 7");
    EXPECT_FALSE(finish);
    EXPECT_EQ(U::GetCoin(), 4);
}

TEST_F(Presents, EveryKindIsCreditedAndReported) {
    using enum PresentType;
    Install<CharaDressHolder>(R"({"id":9,"enabled":true})");
    SettingHolder::INSTANCE->rows.add(make<Setting>("album_card_to_xp", 7));
    SettingHolder::INSTANCE->rows.add(make<Setting>("profile_icon_to_xp", 8));
    SettingHolder::Install(SettingHolder::INSTANCE);
    UpdatedStatus status;
    auto add = [&](PresentType type, int code, bool convert = true) {
        U::AddPresentItem(type, code, 3, status, convert);
    };
    for (PresentType type : {JEWEL_FREE, JEWEL_PAID, COIN, XP, MILE, RECYCLE_POINT}) add(type, 0);
    EXPECT_EQ(toJson(List<int>{status.xp, status.jewel, status.coin, status.point, status.recyclePoint}),
              "[3,6,3,3,3]");
    add(ITEM, 7);
    add(DECO, 21);
    add(CARD, 5);
    add(PROFILE_ICON, 6);
    add(DRESS_UP, 9);
    EXPECT_EQ(status.items.get(7), 3);
    EXPECT_EQ(U::GetDecoCount(20), 3);
    EXPECT_TRUE(U::HaveCard(5) && U::HaveProfileIcon(6) && U::HasCharaDress(9));
    EXPECT_TRUE(status.cards.size() && status.profileIcons.size() && status.charaDresses.size());

    add(CARD, 5);
    add(PROFILE_ICON, 6);
    EXPECT_EQ(U::GetXp(), 3 + 7 + 8);
    EXPECT_EQ(status.xp, 3 + 7 + 8);
    add(CARD, 5, false);
    EXPECT_EQ(U::GetCardCount(), 2);

    add(CHARA_TALK, 12);
    EXPECT_TRUE(U::CheckStoryHasBeenDone(12));
}

TEST_F(Presents, ABoxIsDeliveredInItsOwnTime) {
    struct Notifications : LocalNotifications {
        void ReservePresentComplete(std::int64_t at) override { when = at; }
        std::int64_t when = 0;
    };
    struct Server : ServerCalls {
        void StartPresentDelivery(int index, const Action<>&) override { slot = index; }
        int slot = -1;
    };
    struct Tutorial : TutorialState {
        bool IsTutorial() const override { return true; }
    };
    Ref<Notifications> notifications = make<Notifications>();
    Ref<Server> server = make<Server>();
    provided<LocalNotifications> = notifications;
    provided<ServerCalls> = server;
    Install<BoxHolder>(R"({"id":1,"hour":1000})");
    auto addBox = [](int id, int index) {
        Ref<PresentBox> box = make<PresentBox>();
        box->boxId = 1;
        box->id = id;
        box->index = index;
        U::GetPresentBoxes().add(box);
    };
    addBox(70, 0);
    addBox(72, 2);
    addBox(71, 1);

    std::int64_t before = CommonUtil::DeviceTime();
    U::SetPresentUnlocking(72, nullptr);
    EXPECT_EQ(server->slot, 2);
    EXPECT_EQ(U::FindPresentBeingDelivered()->id, 72);
    EXPECT_FALSE(U::FindPresentBoxByIndex(2));
    EXPECT_GE(notifications->when, before + 1000 * 3600000LL);
    EXPECT_TRUE(U::GetDeliveryPresentDataInvalid());

    provided<TutorialState> = make<Tutorial>();
    notifications->when = 0;
    U::SetPresentUnlocking(70, nullptr);
    EXPECT_EQ(notifications->when, 0);
    provided<TutorialState> = nullptr;
    provided<LocalNotifications> = nullptr;
    provided<ServerCalls> = nullptr;

    U::RemovePresentData(*U::FindPresentBoxById(72));
    PresentBox unknown;
    unknown.id = 5;
    U::RemovePresentData(unknown);
    EXPECT_EQ(U::GetPresentCount(), 2);
    U::SetPresentUnlocking(5, nullptr);
}

TEST_F(Presents, TheCountOfQueuedPresentsIsNeverNegative) {
    U::IncrementQueuedPresentOpens();
    U::DecrementQueuedPresentOpens();
    U::DecrementQueuedPresentOpens();
    EXPECT_EQ(U::GetNumQueuedPresentOpens(), 0);
    EXPECT_TRUE(U::CheckDecoInList(5, {{5, 1}, {}}));
    EXPECT_FALSE(U::CheckDecoInList(1, {{5, 1}, {}}));
}
