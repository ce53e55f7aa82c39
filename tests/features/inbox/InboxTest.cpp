#include "GameStage.h"
#include "core/CountDirectory.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "engine/robot/Eye.h"
#include "features/inbox/UiInboxPopup.h"
#include "features/inbox/UiInboxScrollItem.h"
#include "features/mainscreen/FarmEntry.h"

// Presents that wait for the player, taken on the real server.
class InboxTest : public GameStage {
protected:
    void OpenInbox() {
        ASSERT_TRUE(WaitFor([] { return existsActive("BtnInbox"); }));
        Tap("BtnInbox");
        Run(0.5f);
    }
    static int Waiting() { return GameData::INSTANCE->inboxData->inboxes.size(); }
};

static const char* PRESENTS = R"({"level": 12, "inbox": [
    {"presentType": 102, "presentCount": 300, "message": "Thank you for waiting."},
    {"presentType": 201, "presentCode": 10101, "presentCount": 100000, "message": "A whole field."},
    {"presentType": 202, "presentCode": 3000300, "presentCount": 2, "message": "From your friends."},
    {"presentType": 205, "presentCode": 101, "presentCount": 1, "message": "Something to wear."},
    {"presentType": 205, "presentCode": 101, "presentCount": 1, "message": "And once more."},
    {"presentType": 301, "presentCode": 4, "presentCount": 1, "message": "A box!"}]})";

TEST_F(InboxTest, TakeAllLeavesPresentsWithoutRoom) {
    Open(PRESENTS);
    int coins = UserDataManager::GetCoin(), xp = UserDataManager::GetXp();
    OpenInbox();
    Shoot("inbox");
    Tap("UiInboxPopup/BtnTakeAll");
    EXPECT_EQ(UserDataManager::GetXp(), xp + 200);  // for the second dress
    for (int i = 0; i < 60 && !existsActive("UiInboxReceivedItemsPopup"); ++i) {
        if (existsActive("BoxOpenAnimation/Ok"))
            Tap("BoxOpenAnimation/Ok");
        else if (popups->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION))
            Tap(Vec2{360, 640});
        Run(0.5f);
    }
    Run(0.5f);
    Shoot("inbox_received");
    EXPECT_GE(UserDataManager::GetCoin(), coins + 300);
    EXPECT_TRUE(UserDataManager::HasCharaDress(101));
    EXPECT_EQ(Waiting(), 1);
    Tap("UiInboxReceivedItemsPopup/Ok");
    EXPECT_TRUE(WaitFor([] { return CountDirectory::GetUICoinCount() == UserDataManager::GetCoin(); }));
    Shoot("inbox_left");
    Tap("UiInboxPopup/BtnHistory");
    Run(0.5f);
    Shoot("inbox_history");
    PressBack();
    Run(0.5f);
    Tap("UiInboxPopup/Top/Help");
    Run(0.5f);
    Shoot("inbox_help");
    PressBack();
    Run(0.5f);
    PressBack();
    EXPECT_TRUE(WaitFor([this] { return !popups->GetPopupCount(); }));
}

// The list may be fetched anew below the open popup, and the server hands out a hundred at a time.
TEST_F(InboxTest, AfterTheFirstHundredPresentsTheOthersFollow) {
    std::string presents;
    for (int i = 0; i < 130; ++i)
        presents += std::string(i ? "," : "") + R"({"presentType": 102, "presentCount": 1})";
    Open(R"({"level": 12, "inbox": [)" + presents + "]}");
    OpenInbox();
    EXPECT_EQ(Waiting(), 100);
    network->GetInboxList(0, false, true);
    Finish();
    Tap("UiInboxPopup/BtnTakeAll");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiInboxReceivedItemsPopup/Ok"); }));
    EXPECT_EQ(Waiting(), 30);
    EXPECT_EQ(popups->object.all<UiInboxScrollItem>().size(), 30);
}

TEST_F(InboxTest, PresentsTakenDuringARefreshDontComeBack) {
    Open(R"({"level": 12, "inbox": [{"presentType": 102, "presentCount": 300}]})");
    SetFaults(R"([{"path": "api/v1/inboxes/show", "delay": 1500}])");
    network->GetInboxList(0, false, true);
    OpenInbox();
    Tap("UiInboxPopup/BtnTakeAll");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiInboxReceivedItemsPopup/Ok"); }));
    EXPECT_EQ(Waiting(), 0);
}

TEST_F(InboxTest, PresentsThatTheTablesLackAreHiddenButKept) {
    Open(R"({"level": 12, "inbox": [
        {"presentType": 202, "presentCode": 9999999, "presentCount": 2}, {"presentType": 102, "presentCount": 300},
        {"presentType": 301, "presentCode": 99, "presentCount": 1}]})");
    EXPECT_EQ(farmEntry(FarmPlace::Inbox)->BadgeText(), "1");
    OpenInbox();
    EXPECT_EQ(popups->object.all<UiInboxScrollItem>().size(), 1);
    Tap("UiInboxPopup/BtnTakeAll");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiInboxReceivedItemsPopup/Ok"); }));
    EXPECT_EQ(farmEntry(FarmPlace::Inbox)->BadgeText(), "");
    EXPECT_EQ(Waiting(), 2);
}

TEST_F(InboxTest, AnEmptyInboxCanBeOpened) {
    Open(R"({"level": 12})", Lang::ZH_TW);
    OpenInbox();
    Shoot("inbox_empty_zh");
}

TEST_F(InboxTest, AnEmptiedInboxSaysThatAllWasTaken) {
    Open(R"({"level": 12, "inbox": [{"presentType": 102, "presentCount": 300}]})");
    OpenInbox();
    Tap("UiInboxPopup/BtnTakeAll");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiInboxReceivedItemsPopup/Ok"); }));
    Run(0.5f);
    Shoot("inbox_coins");
    Tap("UiInboxReceivedItemsPopup/Ok");
    Run(0.5f);
    Shoot("inbox_emptied");
    EXPECT_NE(shownText(*See("UiInboxPopup/Content")).find("That was everything."), std::string::npos);
}
