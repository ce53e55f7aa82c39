#include "GameStage.h"
#include "core/records/CoreEntity.h"
#include "engine/draw/Image.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "features/social/InviteManager.h"

// Who the player is to the others: opened from the menu page.
class MyselfTest : public GameStage {
protected:
    void OpenFromMenu(const std::string& button, Lang language) {
        Open("{}", language);
        Tap("farm-menu4");
        Run(0.5f);
        if (!tapObstacle(*See(button)).empty()) Drag(Vec2{200, 250}, Vec2{200, 900});  // further down
        Tap(button);
        Run(0.6f);
    }
};

TEST_F(MyselfTest, ThePlayerSaysWhoMayVisit) {
    OpenFromMenu("BtnPrivateGarden", Lang::JA);
    See("GlobalGardenToggle/On");
    Shoot("privacy_ja");
    Tap("PrivateGardenToggle");
    Run(0.8f);
    See("PrivateGardenToggle/On");
    EXPECT_FALSE(findSeen("GlobalGardenToggle/On"));
    EXPECT_TRUE(UserDataManager::IsFarmPrivate());
    Tap("OnlyInFollowGardenToggle");
    Run(0.8f);
    Tap("OnlyInFollowGardenToggle");  // it stays on
    Run(0.8f);
    See("OnlyInFollowGardenToggle/On");
    OpenAgain();  // the server knows
    EXPECT_EQ(UserDataManager::GetPrivateMode(), PrivateMode::FOLLOWED);
    EXPECT_FALSE(UserDataManager::IsFarmPrivate());
}

TEST_F(MyselfTest, APortraitIsChosen) {
    OpenFromMenu("BtnProfileIconChange", Lang::ZH_TW);
    Shoot("portraits_zh_tw");
    List<int> owned = UserDataManager::GetOwnedProfileIcons();
    ASSERT_GT(owned.size(), 1);
    int other = owned[1];
    for (const Handle<Object>& icon : See("Icons/Content")->children())
        if (icon->find("Icon")->get<Image>()->sprite->name == "profile_icon_" + std::to_string(other))
            Tap(screenPlace(*icon));
    Run(0.2f);
    Tap("UiSelectProfileIconPopup/BtnOk");
    Run(0.6f);
    Shoot("portrait_chosen_zh_tw");
    EXPECT_EQ(UserDataManager::GetProfileIconId(), other);
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetProfileIconId(), other);
}

TEST_F(MyselfTest, TheTapThatEndsTheWritingCounts) {
    OpenFromMenu("InputFarmName", Lang::EN);
    Hand::type("Meadow");
    Run(0.1f);
    SetFaults(R"([{"path":"api/v1/farm/rename","delay":500}])");
    Tap("BtnProfileIconChange");
    See("UiSelectProfileIconPopup");
    EXPECT_TRUE(WaitFor([] { return UserDataManager::GetFarmName() == "Meadow"; }));
}

TEST_F(MyselfTest, AnInvitationCarriesTheLinkOfWhoSendsIt) {
    OpenFromMenu("BtnInvite", Lang::EN);
    Shoot("invitation_en");
    Tap("UiInvitePopup/BtnInvite");
    Run(0.2f);
    EXPECT_NE(shownText(*See("UiInvitePopup/BtnInvite")).find("Copied"), std::string::npos);
    std::string id = std::to_string(UserDataManager::GetUserId());
    EXPECT_NE(InviteManager::InviteUrl().find("referrer=" + id), std::string::npos);
}
