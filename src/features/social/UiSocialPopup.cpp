#include "features/social/UiSocialPopup.h"

#include <utility>

#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/social/UiFindUserPopup.h"
#include "features/social/UiProfileList.h"
#include "features/social/UiProfileListPopup.h"
#include "features/social/UiSocialUserSortPopup.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "net/services/FarmVisits.h"
#include "net/wire/SocialApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiSocialPopup, Component)
FIELDS(UiSocialPopup, follows, followers, txtFollowCount, txtFollowerCount, txtRemLikes)
HANDLERS(UiSocialPopup, RefreshRemLikes, OnBtnRecommended, OnBtnRecent, OnBtnFindUser,
         CreateSocialUserSortPopup)

using User = UserDataManager;

static SocialFarmManager& visits() { return *SocialFarmManager::Instance; }
static NetworkManager& network() { return *NetworkManager::Instance(); }

// ---- Opening, hiding and closing
void UiSocialPopup::OnStarted() {
    started = true;
    visits().onFollowsChanged.add({this, &UiSocialPopup::OnFollowsChanged});
    InitCountsAndLists();
    RefreshRemLikes();
}
void UiSocialPopup::OnEnabled() {
    if (!started) return;
    if (childPopup) childPopup->show();
    if (isOutdated) InitCountsAndLists();
    RefreshRemLikes();
}
void UiSocialPopup::OnDisabled() {
    if (childPopup) childPopup->hide();
}
void UiSocialPopup::OnDestroyed() {
    if (childPopup) destroy(childPopup);
    if (SocialFarmManager::Instance) visits().onFollowsChanged.remove(this);
}
void UiSocialPopup::OnFollowsChanged() {
    isOutdated = true;
    if (object.active()) InitCountsAndLists();
}

// ---- Counts and lanes
void UiSocialPopup::InitCountsAndLists() {
    isOutdated = false;
    // These begin both lists anew, which would then show more users than the counts of before say.
    if (service<FarmVisits>().isAddFollow || SocialSort::Current() != sort)
        User::InvalidateFollowFollowerListCaches();
    start(ShowCounts());
    InitList(*follows, ListType::FOLLOW);
    InitList(*followers, ListType::FOLLOWER);
    sort = SocialSort::Current();
    service<FarmVisits>().isAddFollow = false;  // both lists have begun anew
}
Routine UiSocialPopup::ShowCounts() {
    txtFollowCount->object.hide();
    txtFollowerCount->object.hide();
    GetSocialCountReq request;
    request.targetUserId = User::GetUserId();
    ServerReply reply = network().GetSocialCount(request);
    co_await reply;
    if (!reply.ok()) co_return;
    Ref<SocialCountData> counts = User::GetPlayerSocialCount();
    int most = MaxDirectory::SOCIAL_FOLLOWER_DISPLAY_LIMIT(), followerCount = counts->followerCount;
    std::string shown = followerCount > most ? std::to_string(most) + "+" : std::to_string(followerCount);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    txtFollowCount->text =
        texts.GetText("popup_social_count_follow", counts->followCount, MaxDirectory::SOCIAL_FOLLOW_LIMIT());
    txtFollowerCount->text = texts.GetText(
        followerCount == 1 ? "popup_social_count_follower" : "popup_social_count_followers", shown);
    txtFollowCount->object.show();
    txtFollowerCount->object.show();
}

void UiSocialPopup::InitList(UiProfileList& list, ListType type) {
    bool isFollows = type == ListType::FOLLOW;
    SocialSort now = SocialSort::Current();
    bool isChanged = started && now != sort;
    list.Init({
        .isDockHelpUserOnly = now.isOnlyDockHelpUser,
        .RequestIdList =
            [isFollows, now, isChanged](int offset, int count) {
                GetFollowListReq request;
                request.offset = offset;
                request.count = count;
                request.sortType = now.type;
                return isFollows ? network().AddToCachedFollowList(request, isChanged)
                                 : network().AddToCachedFollowerList(request, isChanged);
            },
        .GetIdListPostRequest = isFollows ? &User::GetFollowList : &User::GetFollowerList,
        .OnFollowerBtnClick = {this, [this, type](int userId) { OnProfileButtonClick(userId, type); }},
    });
}
void UiSocialPopup::RefreshCards() {
    follows->RefreshCards();
    followers->RefreshCards();
}
void UiSocialPopup::RefreshRemLikes() {
    txtRemLikes->text = LocalizeHolder::INSTANCE->GetText("social_likes", User::CalcRemLikes());
}
void UiSocialPopup::CreateSocialUserSortPopup() {
    PopupManager::Instance()->CreatePopup<UiSocialUserSortPopup>(true)->Init(
        {this, &UiSocialPopup::InitCountsAndLists});
}

// ---- Ways to other farms
static bool asksForHelp(int userId) {
    Ref<Profile> profile = User::FindUserProfileData(userId);
    return profile && profile->IsHelpingSomething();
}
void UiSocialPopup::OnProfileButtonClick(int userId, ListType type) {
    bool isFiltered = type != ListType::RECENTLY && sort.isOnlyDockHelpUser;
    visits().SetUserIdList(type, {}, isFiltered ? Func<bool(int)>(asksForHelp) : nullptr);
    Ref<Profile> profile = User::FindUserProfileData(userId);
    if (profile && profile->isPrivate) return visits().TellThatPrivate(userId, profile->isFollowing);
    visits().RequestMoveUserFarm(userId, {this, [this](SocialFarmManager::FarmAnswer) { RefreshCards(); }});
}

Routine UiSocialPopup::MoveToRecommendedFarm() {
    InputBlock block("socialpopupblockerkey");
    ServerReply reply = network().GetRecommendUserList();
    co_await reply;
    if (!reply.ok() || !GameData::INSTANCE->social->recommendUserFarm.size()) co_return;
    User::InitRecommendFarm();
    visits().SetUserIdList(ListType::RECOMMEND);
    visits().ShowFriendFarm(0);
}

void UiSocialPopup::OnBtnRecent() {
    auto popup = PopupManager::Instance()->CreatePopup<UiProfileListPopup>(true);
    childPopup = popup->object;
    popup->profileList->Init({
        .getIdListOnceOnly = true,
        .RequestIdList = [](int, int) { return network().GetRecentlyUserList(); },
        .GetIdListPostRequest = &User::GetRecentlyList,
        .OnFollowerBtnClick = {this,
                               [this](int userId) { OnProfileButtonClick(userId, ListType::RECENTLY); }},
    });
}

Handle<UiFindUserPopup> UiSocialPopup::CreateFindPopup() {
    auto popup = PopupManager::Instance()->CreatePopup<UiFindUserPopup>(true);
    childPopup = popup->object;
    return popup;
}
void UiSocialPopup::OnBtnFindUser() { CreateFindPopup(); }
void UiSocialPopup::FindUser(const std::string& userId) { CreateFindPopup()->FindUserText(userId); }
