#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "features/social/SocialFarmManager.h"
#include "features/social/SocialSort.h"

class Text;
class UiFindUserPopup;
class UiProfileList;

// The friends popup: whom the player follows, who follows the player, and the ways to new farms. During a
// visit it is hidden; when it comes back, it shows what has changed.
class UiSocialPopup : public Component {
public:
    Handle<UiProfileList> follows, followers;
    Handle<Text> txtFollowCount, txtFollowerCount, txtRemLikes;

    void InitCountsAndLists();
    void FindUser(const std::string& userId);  // opens the search with this id, with or without dividers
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

    SocialSort sort;  // the order and filter of the shown lanes
    bool started = false, isOutdated = false;
    Handle<Object> childPopup;  // the search or the recent farms; hidden and closed with this popup
};
