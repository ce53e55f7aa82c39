#include "GameStage.h"
#include "engine/robot/Eye.h"

class LuckyDrawTest : public GameStage {
protected:
    bool Comes(const std::string& popup) {
        return WaitFor([popup] { return bool(findSeen(popup)); });
    }
    // After the calendar's present.
    void Begin() {
        Open(R"({"level": 5, "dailyBonuses": true})");
        for (const char* popup : {"UiLoginBonusPopup", "UiLoginBonusGetPopup"}) {
            ASSERT_TRUE(Comes(popup));
            Run(0.5f);
            PressBack();
        }
        ASSERT_TRUE(Comes("UiRandomLoginBonusDrawPopup"));
        Run(0.5f);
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

TEST_F(LuckyDrawTest, ItIsDrawnOnceHoweverOftenTheKeyIsPressed) {
    Begin();
    for (int i = 0; i < 3; ++i) PressBack();
    ASSERT_TRUE(Comes("SlotDrawAnimationGroup"));
    PressBack();  // who can't wait sees at once what it is
    ASSERT_TRUE(Comes("UiRandomLoginBonusGetPopup"));
    Run(0.5f);
    PressBack();
    Run(12);
    EXPECT_FALSE(existsActive("UiRandomLoginBonusGetPopup"));
    EXPECT_FALSE(existsActive("UiRandomLoginBonusDrawPopup"));
}
