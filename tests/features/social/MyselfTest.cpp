#include <SDL.h>

#include <memory>

#include "GameStage.h"
#include "app/UserIdFormatter.h"
#include "core/PackageConfig.h"
#include "core/records/CoreEntity.h"
#include "engine/draw/Image.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "features/social/InviteManager.h"

// What the player sets on the menu page for others to see, and the invitation.
class MyselfTest : public GameStage {
protected:
    void OpenFromMenu(const std::string& button, Lang language) {
        Open("{}", language);
        Tap("farm-menu4");
        Run(0.5f);
        if (!tapObstacle(*See(button)).empty()) Drag(Vec2{200, 250}, Vec2{200, 900});  // scrolls down to it
        Tap(button);
        Run(0.6f);
    }
};

TEST_F(MyselfTest, ThePlayerChoosesWhoMayVisit) {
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
    Tap("OnlyInFollowGardenToggle");  // a second tap doesn't turn it off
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

TEST_F(MyselfTest, ATapThatEndsWritingAlsoPressesItsButton) {
    OpenFromMenu("InputFarmName", Lang::EN);
    Hand::type("Meadow");
    Run(0.1f);
    SetFaults(R"([{"path":"api/v1/farm/rename","delay":500}])");
    Tap("BtnProfileIconChange");
    See("UiSelectProfileIconPopup");
    EXPECT_TRUE(WaitFor([] { return UserDataManager::GetFarmName() == "Meadow"; }));
}

static std::string clipboard() {
    std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text.get();
}

TEST_F(MyselfTest, AnInvitationContainsThePlayersId) {
    OpenFromMenu("BtnInvite", Lang::EN);
    Shoot("invitation_en");
    Tap("UiInvitePopup/BtnInvite");
    Run(0.2f);
    EXPECT_NE(shownText(*See("UiInvitePopup/BtnInvite")).find("Copied"), std::string::npos);
    std::string id = std::to_string(UserDataManager::GetUserId());
    EXPECT_NE(clipboard().find("ID " + UserIdFormatter().AddDividers(id)), std::string::npos) << clipboard();

    PackageConfig::storePage = "https://store.farm.example/farm";
    InviteManager::Invite();
    EXPECT_NE(clipboard().find(PackageConfig::storePage + "?referrer=" + id), std::string::npos)
        << clipboard();
    PackageConfig::storePage.clear();
}
