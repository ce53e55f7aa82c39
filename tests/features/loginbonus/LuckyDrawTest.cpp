#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/records/InboxEntity.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Json.h"
#include "engine/robot/Eye.h"

class LuckyDrawTest : public GameStage {
protected:
    bool Comes(const std::string& popup) {
        return WaitFor([popup] { return bool(findSeen(popup)); });
    }
    void LeaveByKey(const List<std::string>& popups) {
        for (const std::string& popup : popups) {
            ASSERT_TRUE(Comes(popup)) << popup;
            Run(0.5f);
            PressBack();
        }
    }
    void AwaitDraw() {  // the draw opens after the calendar's present
        LeaveByKey({"UiLoginBonusPopup", "UiLoginBonusGetPopup"});
        ASSERT_TRUE(Comes("UiRandomLoginBonusDrawPopup"));
        Run(0.5f);
    }
    void Begin() {
        Open(R"({"level": 5, "dailyBonuses": true})");
        AwaitDraw();
    }
    void Draw() {
        Tap("UiRandomLoginBonusDrawPopup/Draw");
        ASSERT_TRUE(Comes("UiRandomLoginBonusDrawPopup/DrawSlot"));
    }
};

TEST_F(LuckyDrawTest, TheLightStopsOnThePrizeAndAVideoBringsASecondOne) {
    Begin();
    Shoot("loginbonus_stall");
    Draw();
    for (const char* moment : {"1", "2", "3"}) {
        Run(0.6f);
        Shoot(std::string("loginbonus_draw_") + moment);
    }
    ASSERT_TRUE(WaitFor([] { return shownText(*findSeen("SlotDrawAnimationGroup/UiButtonOk")) == "OK"; }));
    Run(0.5f);
    Shoot("loginbonus_drawn");
    Tap("SlotDrawAnimationGroup/UiButtonOk");
    ASSERT_TRUE(Comes("UiRandomLoginBonusGetPopup"));
    Run(0.5f);
    Shoot("loginbonus_won");
    Tap("UiRandomLoginBonusGetPopup/VideoButton");
    ASSERT_TRUE(Comes("DesktopVideo/Applause"));
    Tap("DesktopVideo/Close");
    ASSERT_TRUE(Comes("SlotDrawAnimationGroup"));
    Run(1);
    Shoot("loginbonus_second");
    PressBack();
    ASSERT_TRUE(Comes("UiRandomLoginBonusAllCompletePopup"));
    Run(0.5f);
    Shoot("loginbonus_both");
    int coins = UserDataManager::GetCoin(), jewels = UserDataManager::GetTotalJewel();
    Tap("UiRandomLoginBonusAllCompletePopup/UiButtonOk");
    Run(12);
    EXPECT_FALSE(existsActive("UiRandomLoginBonusDrawPopup"));
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetCoin(), coins);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
}

TEST_F(LuckyDrawTest, ThePrizeIsDrawnOnceHoweverOftenTheBackKeyIsPressed) {
    Begin();
    for (int i = 0; i < 3; ++i) PressBack();
    ASSERT_TRUE(Comes("SlotDrawAnimationGroup"));
    Run(0.5f);
    PressBack();  // skips the animation
    ASSERT_TRUE(Comes("UiRandomLoginBonusGetPopup"));
    Run(0.5f);
    PressBack();
    Run(12);
    EXPECT_FALSE(existsActive("UiRandomLoginBonusGetPopup"));
    EXPECT_FALSE(existsActive("UiRandomLoginBonusDrawPopup"));
}

// A new draw comes at noon in Japan; the tests begin fifteen hours earlier.
TEST_F(LuckyDrawTest, ADrawLeftOpenUntilTheNextOneBeginsStillCounts) {
    Begin();
    Pass(15 * 3600 + 60);
    LeaveByKey({"UiRandomLoginBonusDrawPopup", "SlotDrawAnimationGroup", "UiRandomLoginBonusGetPopup"});
    AwaitDraw();
    LeaveByKey({"UiRandomLoginBonusDrawPopup", "SlotDrawAnimationGroup", "UiRandomLoginBonusGetPopup"});
    Run(12);
    EXPECT_FALSE(existsActive("UiRandomLoginBonusDrawPopup"));
}

TEST_F(LuckyDrawTest, APrizeWithoutRoomWaitsInTheInbox) {
    Open(R"({"level": 5, "dailyBonuses": true, "coins": 99999999, "jewels": 99999999, "items":
             {"90001": 999, "90002": 999, "90004": 999, "90006": 999, "93001": 999}})");
    auto inbox = [] {
        const List<Ref<Inbox>>& all = GameData::INSTANCE->inboxData->inboxes;
        for (const Ref<Inbox>& each : all) each->deliveredAt = 0;  // differs a little between game and server
        return toJson(all);
    };
    std::string here;  // the inbox; a prize without room has type 5 there
    for (int draws = 0; draws < 5 && here.find("\"type\":5") == std::string::npos; ++draws) {
        if (draws) {  // the draw before brought a box or a decoration, for which there is always room
            Pass(24 * 3600);
            // Otherwise news comes first.
            GameData::INSTANCE->localSaveData->noticeLastAccessed = CommonUtil::DeviceTime();
            OpenAgain();
        }
        AwaitDraw();
        LeaveByKey({"UiRandomLoginBonusDrawPopup", "SlotDrawAnimationGroup", "UiRandomLoginBonusGetPopup"});
        Run(1);
        here = inbox();
    }
    EXPECT_NE(here.find("\"type\":5"), std::string::npos) << here;
    OpenAgain();
    EXPECT_EQ(inbox(), here);
}
