#include "GameStage.h"
#include "core/records/Boost.h"
#include "engine/robot/Eye.h"
#include "farm/services/SpecialItems.h"

class BoostsTest : public GameStage, public testing::WithParamInterface<Lang> {
protected:
    void OpenHelpers() {
        // Every new player also has the boost that UseFirst() uses: it doubles crops.
        Open(R"({"level": 12, "items": {"90003": 2, "90004": 1}})", GetParam());
        service<SpecialItems>().OpenPopup();
        Run(0.5f);
    }
    void UseFirst() {
        Tap("UiSpecialItemPopupPanel/Use#1");
        Run(0.5f);
        Look("question");
        Tap("UiYesNoPopup/Yes");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiSpecialItemPopupPanel/Running")); }));
        Run(0.6f);
    }
    static void Look(const std::string& name) {
        const char* language = GetParam() == Lang::JA ? "ja" : GetParam() == Lang::EN ? "en" : "zh_tw";
        Shoot("boosts_" + name + "_" + language);
    }
};
INSTANTIATE_TEST_SUITE_P(Languages, BoostsTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(BoostsTest, AHelperWorksForTwoDays) {
    OpenHelpers();
    UseFirst();
    Look("at_work");
    EXPECT_EQ(UserDataManager::GetItemCount(int(Boost::DOUBLE_CROPS)), 0);
    EXPECT_TRUE(findSeen("itemIcon_90002"));

    Pass(48 * 3600 - 10);
    Run(0.1f);
    EXPECT_TRUE(UserDataManager::IsBoosted(Boost::DOUBLE_CROPS));
    Pass(11);
    Run(0.1f);
    EXPECT_FALSE(findSeen("UiSpecialItemPopupPanel/Running"));
    EXPECT_FALSE(existsActive("itemIcon_90002"));
    Tap("UiSpecialItemPopupPanel/None#1");
    Run(0.5f);
    Look("none_left");
    EXPECT_TRUE(findSeen("UiOkPopup"));
}

TEST_P(BoostsTest, ARunningBoostIsShownAfterTheNextLogin) {
    OpenHelpers();
    UseFirst();
    OpenAgain();
    Run(1);
    EXPECT_TRUE(findSeen("itemIcon_90002"));
    EXPECT_EQ(UserDataManager::GetItemCount(int(Boost::DOUBLE_CROPS)), 0);
}
