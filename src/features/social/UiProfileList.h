#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "features/social/ProfileRequests.h"
#include "net/ServerReply.h"

class UiProfileButton;
class UiReuseList;

// A lane of players that scrolls sideways. It fetches the players' ids page by page, and the profiles of
// those in sight.
class UiProfileList : public Component {
public:
    struct InitData {
        bool getIdListOnceOnly = false;
        bool isDockHelpUserOnly = false;                         // only players whose ships ask for help
        Func<ServerReply(int offset, int count)> RequestIdList;  // requests `count` more ids from `offset` on
        Func<List<int>()> GetIdListPostRequest;  // returns all ids that are known after a request
        Action<int> OnFollowerBtnClick;  // with the id of the tapped player, who needn't be a follower
    };

    int numIdsToRequest = 10;
    Handle<UiReuseList> cards;
    Handle<UiProfileButton> cardTemplate;
    Handle<Object> emptyUi, nobodyNeedsHelp, idReqLoadingUi;

    void Init(const InitData& data);
    void RefreshCards();  // after profiles have changed
    void OnFollowerBtnClick(int userId) { initData.OnFollowerBtnClick(userId); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    Routine RequestIds();
    bool AddNewIds();
    bool ShouldSkipForHelpFilter(int userId, bool isOnlyKnown) const;
    Routine RequestProfiles(List<int> ids);
    Routine SwapWishes();

    InitData initData;
    List<int> ids, shown;        // all that are known, and those that the filter lets through
    Set<int> withoutWish;        // players without a wish, remembered in case their profiles are dropped
    bool isComplete = true;      // all ids are there, or Init() wasn't called yet
    bool isInterrupted = false;  // the lane was hidden before it was complete
    Routine requestingIds, requestingProfiles;
    ProfileRequests requests;
};
