#include "ProductionStage.h"

class UpgradeTest : public ProductionStage {};

TEST_F(UpgradeTest, AnUpgradedKitchenWorksFaster) {
    OpenFarm(R"("stories": [33], "jewels": 200, "items": {"90006": 50, "90007": 50, "90001": 10})");
    OpenFacility(AT_BAKERY);
    Tap("UiReinforcementButton");
    Run(0.4f);
    EXPECT_EQ(shownText(*See("UiReinforcementPopup")).find("0%"), std::string::npos);
    Tap("BtnUpgrade");
    Run(0.4f);
    Tap("BtnUpgradeDecision");
    EXPECT_TRUE(WaitFor([] { return existsActive("UiOkPopup"); }));
    Run(0.4f);
    Shoot("production_upgraded");
    EXPECT_EQ(UserDataManager::GetFunctionGrade(BAKERY), 1);
    Tap("UiOkPopup/Ok");
    Run(0.4f);
    EXPECT_NE(shownText(*See("UiReinforcementPopup")).find("-10%"), std::string::npos);
    Finish();
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetFunctionGrade(BAKERY), 1);
}

TEST_F(UpgradeTest, AnotherBarnIsBoughtInTheWindowOfTheFirst) {
    OpenFarm(R"("jewels": 20)");
    OpenFacility(AT_BARN);
    Tap("UiFacilityBuyButton");
    Run(0.4f);
    Shoot("production_another_barn");
    Tap("UiYesNoPopup/Yes");
    EXPECT_EQ(UserDataManager::GetDecoCount(BARN), 1);
    EXPECT_FALSE(UserDataManager::GetNextFacilityOffer(BARN)) << "the next one needs level 15";
    EXPECT_FALSE(existsActive("UiFacilityBuyButton"));
    Run(2);
    Finish();
}
