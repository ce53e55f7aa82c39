// Likes and follows for the owners of visited farms.

#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "features/social/ProfileArea.h"
#include "features/social/SocialFarmManager.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "net/wire/SocialApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"

Routine SocialFarmManager::Follow() {
    InputBlock block("OtherFarmFollowKey");
    FollowUserReq request;
    request.followUserId = currentTargetUserId;
    ServerReply reply = NetworkManager::Instance()->FollowUser(request);
    co_await reply;
    co_await block.ReleaseAndWait();
    if (reply.ok()) {
        UserDataManager::OtherUserFollow(request.followUserId);
        if (profileArea) profileArea->ShowFollowing(true);
        onFollowsChanged.raise();
    } else if (reply.errorCode() == PomuNetworkError::FARM_PRIVATE_FAIL) {
        ShowErrorPopup("popup_social_follow_fail_private", true);
    } else {
        ShowErrorPopup("popup_social_follow_fail_limit", false);
    }
}

Routine SocialFarmManager::Unfollow(int userId) {
    InputBlock block("OtherFarmFollowKey");
    FollowUserReq request;
    request.followUserId = userId;
    ServerReply reply = NetworkManager::Instance()->UnfollowUser(request);
    co_await reply;
    if (!reply.ok()) co_return;
    UserDataManager::OtherUserUnfollow(userId);
    co_await block.ReleaseAndWait();
    Ref<Profile> profile = UserDataManager::FindUserProfileData(userId);
    if (profileArea && userId == currentTargetUserId)
        profileArea->ShowFollowing(false, !profile || !profile->isPrivate);
    onFollowsChanged.raise();
}

Routine SocialFarmManager::Like() {
    InputBlock block("OtherFarmLikeKey");
    ServerReply reply = NetworkManager::Instance()->LikeUser(currentTargetUserId);
    co_await reply;
    co_await block.ReleaseAndWait();
    if (!reply.ok())
        ShowErrorPopup("popup_social_like_fail_private", true);
    else if (profileArea)
        profileArea->OnLikeSuccess();
}

void SocialFarmManager::ShowErrorPopup(const char* messageKey, bool leaveOnClose) {
    Action<> leave;
    if (leaveOnClose) leave = {this, &SocialFarmManager::BackMyFarm};
    auto popup = PopupManager::Instance()->CreateOkPopup(leave);
    popup->SetTitleFromKey("common_failure");
    popup->SetBodyTextFromKey(messageKey);
}

void SocialFarmManager::TellThatPrivate(int userId, bool isFollowing) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (isFollowing) {
        auto popup = PopupManager::Instance()->CreateYesNoPopup(
            texts.GetText("popup_social_unfollow_title"), texts.GetText("popup_social_unfollow_body"),
            {this, [this, userId] { start(Unfollow(userId)); }});
        popup->SetButtonTextFromKey("popup_social_unfollow_yes", "common_keep");
        return;
    }
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("popup_social_unfollow_alert_title");
    popup->SetBodyTextFromKey("popup_social_unfollow_alert_body");
}
