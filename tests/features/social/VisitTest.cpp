#include "GameStage.h"
#include "app/BackHandler.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/records/DockData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SocialEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/robot/Eye.h"
#include "engine/touch/TextField.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/DockManagers.h"
#include "features/mainscreen/MainPages.h"
#include "features/production/ProductionManager.h"
#include "features/social/SocialFarmManager.h"
#include "features/social/SocialSort.h"
#include "net/services/FarmVisits.h"
#include "net/wire/SocialApi.h"
#include "ui/blocker/BlockLayer.h"

// A player with a dock of their own, and twenty neighbours around.
static const char* const WITH_SHIPS = R"({"level": 20, "ships": 1, "stories": [22], "items": {"92001": 2}})";

class VisitTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        SocialSort::isOnlyDockHelpUserNow = false;  // may be left from another test
    }
    int Neighbour(int number) const { return GameData::INSTANCE->localSaveData->userId + number; }
    void OpenFriends() {
        Tap("farm-menu4");
        Run(0.5f);
        Tap("BtnSocial");
        Run(1.5f);
    }
    void Type(int id) { See("InputField")->get<TextField>()->value = std::to_string(id); }
    void Find(int id) {
        Tap("BtnFindById");
        Run(0.5f);
        Type(id);
        Tap("BtnFind");
    }
    // Waits until the flight is over and the player can touch everything again.
    bool Arrives() {
        bool isThere = WaitFor([] { return findSeen("ProfileArea") && !BlockLayer::IsOn(); });
        Run(0.1f);
        return isThere;
    }
    void ExpectAtHome(MainPage page) {
        ASSERT_TRUE(WaitFor([] { return !findSeen("ProfileArea") && !BlockLayer::IsOn(); }));
        Run(0.2f);
        EXPECT_FALSE(BackHandler::Instance()->ignoreBackButton);
        EXPECT_FALSE(UserDataManager::OtherUserFarmDataExists());
        EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::NONE));
        EXPECT_TRUE(CameraManager::instance->farmCamera->layers.has(Layer::FarmLayer));
        EXPECT_EQ(MainPages::menuIndex(), page);
    }
};

TEST_F(VisitTest, FromTheFriendsToAFarmAndHome) {
    Open(WITH_SHIPS);
    Vec2 camera = CameraManager::instance->farmCamera->object.position;
    float zoom = CameraManager::instance->farmCamera->halfHeight;
    OpenFriends();
    Shoot("friends_new_en");
    Find(Neighbour(4));
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("MoveFarm/Flight")); }));
    Run(0.2f);
    Shoot("flight_en");
    EXPECT_NE(shownText(*See("MoveFarm/Flight")).find("つきみの丘"), std::string::npos);
    ASSERT_TRUE(Arrives());
    Shoot("visit_en");
    Tap("BtnLike");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("LikedDisplay")); }));
    Run(0.4f);
    Shoot("visit_liked_en");
    Tap("BtnFollow");
    ASSERT_TRUE(WaitFor([] { return findSeen("BtnUnfollow") && !BlockLayer::IsOn(); }));
    Run(2);
    Shoot("visit_followed_en");
    EXPECT_EQ(See("LikeButton/EffectAnim")->get<SpriteAnimation>()->extent().size,
              Vec2{});  // all hearts have flown away

    // As if one of the two followers had come since.
    UserDataManager::GetPlayerSocialCount()->followerCount = 1;
    PressBack();
    ExpectAtHome(MainPage::Menu);
    EXPECT_EQ(CameraManager::instance->farmCamera->object.position, camera);
    EXPECT_EQ(CameraManager::instance->farmCamera->halfHeight, zoom);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Follows/Content/UiProfileButton/ContentsParent")); }));
    EXPECT_EQ(shownText(*See("TxtFollowerCount")), "2 followers");
    Shoot("friends_en");
    Tap("BtnSort");
    Run(0.5f);
    Shoot("friends_sort_en");
}

// Players whom the filter has removed don't come back when the game forgets their profiles.
TEST_F(VisitTest, PlayersWhoNeedNoHelpLeaveTheFilteredList) {
    Open(WITH_SHIPS);
    SettingHolder::INSTANCE->FindByKey("social_data_cache_profile_max")->value = 2;
    GetOtherUserProfileReq all;
    for (int i = 1; i <= 20; ++i) all.targetUserIds.add(Neighbour(i));
    List<Ref<Profile>> neighbours = Ask(Api::GetOtherUserProfile, all)->profiles;
    for (const Ref<Profile>& each : neighbours) {
        FollowUserReq follow;
        follow.followUserId = each->userId;
        if (!each->IsHelpingSomething() && !each->isPrivate) Ask(Api::FollowUser, follow);
    }
    OpenFriends();
    Tap("BtnSort");
    Run(0.5f);
    Tap("DockOnlyHelp/Switch");
    Run(0.1f);
    Tap("UiSocialUserSortPopup/OkButton");
    Run(8);
    Shoot("friends_nobody_needs_help_en");
    EXPECT_TRUE(findSeen("Follows/NobodyNeedsHelp"));
    EXPECT_FALSE(findSeen("Follows/EmptyUi"));
}

TEST_F(VisitTest, AnUnfollowedPlayerLeavesTheListOfFriends) {
    const char* const card = "Follows/Content/UiProfileButton/ContentsParent";
    Open(WITH_SHIPS);
    OpenFriends();
    Find(Neighbour(4));
    ASSERT_TRUE(Arrives());
    Tap("BtnFollow");
    ASSERT_TRUE(WaitFor([] { return findSeen("BtnUnfollow") && !BlockLayer::IsOn(); }));
    Run(0.5f);
    PressBack();
    ExpectAtHome(MainPage::Menu);
    ASSERT_TRUE(WaitFor([card] { return bool(findSeen(card)); }));
    Run(1);
    EXPECT_EQ(UserDataManager::GetFollowList().size(), 1);
    Tap(card);
    ASSERT_TRUE(Arrives());
    Tap("BtnUnfollow");
    ASSERT_TRUE(WaitFor([] { return findSeen("BtnFollow") && !BlockLayer::IsOn(); }));
    Run(0.5f);
    PressBack();
    ExpectAtHome(MainPage::Menu);
    Run(1.5f);
    Shoot("friends_unfollowed_en");
    EXPECT_FALSE(findSeen(card));
}

TEST_F(VisitTest, AfterALongVisitTheFriendsProfilesAreFetchedAnew) {
    Open(WITH_SHIPS);
    FollowUserReq request;
    request.followUserId = Neighbour(8);
    Ask(Api::FollowUser, request);
    OpenFriends();
    Tap("Follows/Content/UiProfileButton/ContentsParent");
    ASSERT_TRUE(Arrives());
    Pass(MaxDirectory::SOCIAL_DATA_CACHE_TIME() + 1);
    std::int64_t leaves = CommonUtil::DeviceTime();
    PressBack();
    ExpectAtHome(MainPage::Menu);
    EXPECT_TRUE(WaitFor([&] {
        Ref<Profile> profile = UserDataManager::FindUserProfileData(Neighbour(8));
        return profile && profile->getTime >= leaves;
    }));
}

TEST_F(VisitTest, TheSearchSaysWhyItFindsNoFarm) {
    Open("{}");
    OpenFriends();
    Tap("BtnFindById");
    Run(0.5f);
    int own = GameData::INSTANCE->localSaveData->userId;
    const std::pair<std::string, std::string> doors[] = {
        {"", "Enter the ID first"},  {"--", "Enter the ID first"},      {"12345678", "too short or too long"},
        {"012345678", "no such ID"}, {"999999999", "Nobody was found"}, {std::to_string(own), "your own ID"}};
    for (const auto& [typed, answer] : doors) {
        See("InputField")->get<TextField>()->value = typed;
        Tap("BtnFind");
        Run(0.5f);
        EXPECT_NE(shownText(*See("UiFindUserPopup/Window")).find(answer), std::string::npos) << typed;
        EXPECT_FALSE(UserDataManager::OtherUserFarmDataExists()) << typed;
    }
    Shoot("find_farm_error_en");
    // The farm of neighbour 17 is private.
    Type(Neighbour(17));
    Tap("BtnFind");
    Run(0.7f);
    See("UiOkPopup");
    Shoot("find_farm_private_en");
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_FALSE(UserDataManager::OtherUserFarmDataExists());
    EXPECT_FALSE(BackHandler::Instance()->ignoreBackButton);
    See("BtnFind");
}

TEST_F(VisitTest, TheArrowsLeadFromFarmToFarmAndTheWindToARecommendedOne) {
    Open(WITH_SHIPS, Lang::JA);
    for (int number : {8, 11, 17}) {
        FollowUserReq request;
        request.followUserId = Neighbour(number);
        if (number != 17) Ask(Api::FollowUser, request);
    }
    OpenFriends();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Follows/Content/UiProfileButton/ContentsParent")); }));
    Run(0.5f);
    Shoot("friends_ja");
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.SetUserIdList(SocialFarmManager::SelectIdType::FREE, {Neighbour(8), Neighbour(17), Neighbour(11)});
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(Arrives());
    Shoot("visit_ja");
    Tap("BtnNextFarm");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    EXPECT_EQ(visits.GetTargetUserId(), Neighbour(17));
    Shoot("visit_private_ja");
    Tap("BtnNextFarm");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    EXPECT_EQ(visits.GetTargetUserId(), Neighbour(11));
    Tap("BtnBackToPlayerFarm");
    ExpectAtHome(MainPage::Menu);

    Tap("BtnRecommended");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    Shoot("visit_wind_ja");
    EXPECT_NE(shownText(*See("WindHint")).find("最近の農場"), std::string::npos);
    int host = UserDataManager::GetOtherUserId();
    PressBack();
    ExpectAtHome(MainPage::Menu);
    Tap("BtnRecent");
    Run(1.5f);
    Shoot("recent_ja");
    EXPECT_EQ(UserDataManager::GetRecentlyList()[0], host);  // where the player can follow the owner later
}

// The connection is lost, and the player must begin again at the title.
TEST_F(VisitTest, AnInterruptedVisitEndsOnThePlayersFarm) {
    Open(WITH_SHIPS);
    OpenFriends();
    Tap("BtnRecommended");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    OpenAgain();
    Run(0.5f);
    ExpectAtHome(MainPage::Farm);
    EXPECT_FALSE(service<FarmVisits>().isRecommendedFarm);  // or the player's own dock couldn't be touched
}

TEST_F(VisitTest, NoOtherVisitCanBeginDuringTheFlight) {
    Open(WITH_SHIPS);
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.RequestMoveUserFarm(Neighbour(4));
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(Arrives());
    EXPECT_EQ(visits.GetTargetUserId(), Neighbour(4));
    EXPECT_EQ(visits.object.childCount(), 1);
    PressBack();
    ExpectAtHome(MainPage::Farm);
}

TEST_F(VisitTest, AFriendsShipIsHelpedAtTheFriendsDock) {
    Open(WITH_SHIPS, Lang::ZH_TW);
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.RequestMoveUserFarm(Neighbour(2));
    ASSERT_TRUE(Arrives());
    auto dock = visits.object.below<DockManagers>();
    Vec2 middle = dock->object.world() + Vec2{100, -60};
    visits.object.below<FarmCameraController>()->SetCameraPosition(IsoGrid::ToCellInside(middle));
    Run(0.5f);
    Shoot("visit_dock_zh_tw");
    Ref<DockData> theirs = GameData::INSTANCE->social->otherUserFarm->dockData;
    Ref<Ship> ship = theirs->GetShip(0);
    Ref<ShipItem> wish = ship->items.find([](const Ref<ShipItem>& item) { return item->helpRequested; });
    ASSERT_TRUE(wish);
    Tap("TopShip/Ship");
    Run(0.5f);
    Tap("Ship0/Compartment" + std::to_string(wish->index));
    Run(0.2f);
    Shoot("visit_help_zh_tw");
    Tap("DockPopupCompartmentMenu/UseShipCouponBtn");
    ASSERT_TRUE(WaitFor([&] { return wish->helpCompleted && !BlockLayer::IsOn(); }));
    EXPECT_FALSE(GameData::INSTANCE->dockData->GetShip(0)->items[0]->helpCompleted);
    Run(0.5f);
    Shoot("visit_helped_zh_tw");
    PressBack();  // closes the dock's popup
    Run(0.5f);
    PressBack();
    ExpectAtHome(MainPage::Farm);
    EXPECT_TRUE(FarmEvent::Instance->object.below<DockManagers>()->object.active());
}

extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();
static std::size_t allocatedBytes() {  // 0 without the sanitizers
    return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : 0;
}

// During a visit, players can reach the other pages by way of the shop, and place decos from there.
TEST_F(VisitTest, DecosArePlacedAtHome) {
    Open(R"({"level": 12, "decos": {"3000200": 1}})");
    OpenFriends();
    Find(Neighbour(4));
    ASSERT_TRUE(Arrives());
    MainPages::GotoJewelShop();
    Run(0.5f);
    MainPages::DeployDeco(3000200);
    ASSERT_TRUE(WaitFor([] { return FarmEvent::Instance->CompareMode(FarmMode::DECO_MOVE); }));
    Run(1);
    Shoot("visit_placed_at_home");
    EXPECT_FALSE(popups->GetPopupCount());
    PressBack();
    Run(0.5f);
    ExpectAtHome(MainPage::Items);
}

TEST_F(VisitTest, AVisitGoesOnAfterOtherPagesWereOpened) {
    Open(WITH_SHIPS);
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.SetUserIdList(SocialFarmManager::SelectIdType::FREE, {Neighbour(4), Neighbour(17)});
    visits.RequestMoveUserFarm(Neighbour(4));
    ASSERT_TRUE(Arrives());
    MainPages::GotoJewelShop();
    Run(0.5f);
    OpenFriends();
    Find(999999999);
    Run(0.5f);
    EXPECT_EQ(UserDataManager::GetOtherUserId(), Neighbour(4));
    for (int i = 0; i < 3; ++i) {  // out of both windows, and back to the friend
        PressBack();
        Run(0.5f);
    }
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Farm);
    Tap("BtnNextFarm");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    EXPECT_EQ(visits.GetTargetUserId(), Neighbour(17));
    See("TxtErrorMessage");  // this farm is private

    MainPages::GotoJewelShop();
    Run(0.5f);
    OpenFriends();
    Tap("BtnRecommended");
    Run(0.5f);
    ASSERT_TRUE(Arrives());
    EXPECT_GT(UserDataManager::GetOtherUserFarmDataList().size(), 0);
    EXPECT_FALSE(findSeen("TxtErrorMessage"));
    PressBack();
    ExpectAtHome(MainPage::Farm);
}

TEST_F(VisitTest, UnfollowingAClosedFarmKeepsTheVisitedOneFollowed) {
    Open(WITH_SHIPS);
    for (int number : {4, 8}) {
        FollowUserReq request;
        request.followUserId = Neighbour(number);
        network->FollowUser(request);
        Finish();
    }
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.RequestMoveUserFarm(Neighbour(4));
    ASSERT_TRUE(Arrives());
    SetFaults(R"([{"path":"api/v1/social/farm/show","status":400,"errorCode":4002}])");
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(WaitFor([] { return findSeen("UiYesNoPopup") && !BlockLayer::IsOn(); }));
    Run(0.5f);
    Tap("UiYesNoPopup/Yes");
    Run(1);
    EXPECT_EQ(UserDataManager::GetFollowList().size(), 1);
    See("BtnUnfollow");  // the visited player is still followed
}

TEST_F(VisitTest, AFriendsPageOpenedDuringAVisitClosesOnTheNextFlight) {
    Open(WITH_SHIPS);
    OpenFriends();
    Find(Neighbour(4));
    ASSERT_TRUE(Arrives());
    MainPages::GotoJewelShop();
    Run(0.5f);
    OpenFriends();
    Find(Neighbour(5));
    ASSERT_TRUE(Arrives());
    EXPECT_FALSE(findSeen("UiSocialPopup"));
    PressBack();
    ExpectAtHome(MainPage::Menu);
    EXPECT_EQ(popups->GetPopupCount(), 1);
}

TEST_F(VisitTest, FacilitiesWorkDuringVisitsAndVisitsLeakNoMemory) {
    Open(R"({"level": 12})");
    Handle<ProductionDecoObject> barn;
    for (const Ref<Tile>& tile : GridController::Instance->GetTileList())
        if (auto facility = dynamic_cast<ProductionDecoObject*>(tile->deco.get())) barn = facility;
    ASSERT_TRUE(barn);
    ProductionManager::Instance()->Feed(*barn, {0}, CommonUtil::DeviceTime());
    std::size_t before = 0;
    for (int i = 0; i < 6; ++i) {
        SocialFarmManager::Instance->RequestMoveUserFarm(Neighbour(i % 2 ? 8 : 11));
        ASSERT_TRUE(Arrives());
        if (i == 1) Pass(24 * 60 * 60);
        PressBack();
        ExpectAtHome(MainPage::Farm);
        EXPECT_FALSE(SocialFarmManager::Instance->object.childCount());
        if (i == 2) before = allocatedBytes();
    }
    EXPECT_LT(allocatedBytes(), before + 100000);
    EXPECT_GT(ProductionManager::Instance()->WorkshopOf(*barn).FinishedGoods(), 0);
}

TEST_F(VisitTest, FriendsAreSortedAndFilteredAsChosen) {
    Open(WITH_SHIPS);
    for (int number : {8, 11, 9, 19}) {  // levels 25, 30, 5 and 8; the last two don't ask for help
        FollowUserReq request;
        request.followUserId = Neighbour(number);
        Ask(Api::FollowUser, request);
        Pass(10);
    }
    OpenFriends();
    Run(1);
    auto followed = [] {
        std::string levels;
        for (int id : UserDataManager::GetFollowList())
            if (Ref<Profile> profile = UserDataManager::FindUserProfileData(id))
                levels += std::to_string(profile->level) + " ";
        return levels;
    };
    EXPECT_EQ(followed(), "8 5 30 25 ");  // the newest first
    Tap("BtnSort");
    Run(0.5f);
    Tap("Level/Ascending");
    Run(0.1f);
    Tap("UiSocialUserSortPopup/OkButton");
    Run(2);
    EXPECT_EQ(followed(), "5 8 25 30 ");
    Shoot("friends_by_level_en");
    Tap("BtnSort");
    Run(0.5f);
    Tap("DockOnlyHelp/Switch");
    Run(0.1f);
    Tap("UiSocialUserSortPopup/OkButton");
    Run(2);
    std::string shown = shownText(*See("Follows"));
    EXPECT_NE(shown.find("Button Hill"), std::string::npos) << shown;
    EXPECT_EQ(shown.find("The Snoring Cat"), std::string::npos) << shown;
    Shoot("friends_need_help_en");
}

TEST_F(VisitTest, OnesOwnProfileIsSeenAsOthersSeeIt) {
    Open(R"({"level": 12})", Lang::JA);
    Tap("MainStatus/Level");
    Run(0.5f);
    See("ProfileArea/FarmInfoWindow");
    EXPECT_FALSE(findSeen("BtnLike"));
    Shoot("own_profile_ja");
    PressBack();
    Run(0.3f);
    EXPECT_FALSE(findSeen("ProfileArea"));
    See("BtnFarmEdit");
}

TEST_F(VisitTest, AVisitEndsWhenTheFarmHasBecomePrivate) {
    Open(R"({"level": 12})");
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(Arrives());
    EXPECT_FALSE(existsActive("Building/Arrow"));  // only the player's own dock invites a touch
    SetFaults(R"([{"path":"api/v1/social/follow","status":400,"errorCode":6001},
                  {"path":"api/v1/social/farm/like","status":400,"errorCode":5001}])");
    Tap("BtnFollow");
    ASSERT_TRUE(WaitFor([] { return findSeen("UiOkPopup") && !BlockLayer::IsOn(); }));
    Shoot("visit_follow_limit_en");
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    See("BtnFollow");  // the player follows too many already, but the visit goes on
    Tap("BtnLike");
    ASSERT_TRUE(WaitFor([] { return findSeen("UiOkPopup") && !BlockLayer::IsOn(); }));
    Tap("UiOkPopup/Ok");
    ExpectAtHome(MainPage::Farm);

    // The farm may become private while the player is on the way.
    SetFaults(R"([{"path":"api/v1/social/farm/show","status":400,"errorCode":4001}])");
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(WaitFor([] { return findSeen("UiOkPopup") && !BlockLayer::IsOn(); }));
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    ExpectAtHome(MainPage::Farm);

    // A newer version of the game made the farm: the player sees whose it is, and that there is an update.
    SetFaults(R"([{"path":"api/v1/social/farm/show","status":400,"errorCode":4003}])");
    visits.RequestMoveUserFarm(Neighbour(8));
    ASSERT_TRUE(Arrives());
    Shoot("visit_newer_en");
    Run(0.5f);
    PressBack();
    ExpectAtHome(MainPage::Farm);
}
