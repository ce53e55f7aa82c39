#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "features/social/SocialFarmManager.h"
#include "features/social/SocialSort.h"

class Text;
class UiFindUserPopup;
class UiProfileList;

// Friends: whom the player follows and who follows the player, and the ways to farms that are new. It makes
// room during a visit, and then knows what has changed.
class UiSocialPopup : public Component {
public:
    Handle<UiProfileList> follows, followers;
    Handle<Text> txtFollowCount, txtFollowerCount, txtRemLikes;

    void InitCountsAndLists();
    void FindUser(const std::string& userId);  // as somebody has written it
    void RefreshRemLikes();
    void OnBtnRecommended() { start(MoveToRecommendedFarm()); }
    void OnBtnRecent();
    void OnBtnFindUser();
    void CreateSocialUserSortPopup();

    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    using ListType = SocialFarmManager::SelectIdType;
    Routine ShowCounts();
    void InitList(UiProfileList& list, ListType type);
    void OnProfileButtonClick(int userId, ListType type);
    void RefreshCards();
    void OnFollowsChanged();
    Routine MoveToRecommendedFarm();
    Handle<UiFindUserPopup> CreateFindPopup();

    SocialSort sort;  // of what the lanes show
    bool started = false, isOutdated = false;
    Handle<Object> childPopup;
};
