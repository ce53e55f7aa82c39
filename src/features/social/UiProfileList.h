#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "features/social/ProfileRequests.h"
#include "net/ServerReply.h"

class UiProfileButton;
class UiReuseList;

// A lane of players that goes on to the side. It learns page by page who is in it, and fetches the profiles
// of those in sight.
class UiProfileList : public Component {
public:
    struct InitData {
        bool getIdListOnceOnly = false;
        bool isDockHelpUserOnly = false;                         // only those whose ships ask for something
        Func<ServerReply(int offset, int count)> RequestIdList;  // asks for so many more from there on
        Func<List<int>()> GetIdListPostRequest;                  // all that are known by now
        Action<int> OnFollowerBtnClick;
    };

    int numIdsToRequest = 10;
    Handle<UiReuseList> cards;
    Handle<UiProfileButton> cardTemplate;
    Handle<Object> emptyUi, nobodyNeedsHelp, idReqLoadingUi;

    void Init(const InitData& data);
    void RefreshCards();  // profiles have changed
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
    Set<int> withoutWish;        // whose profiles have been seen; they may be forgotten since
    bool isComplete = true;      // nobody is missing, or nobody has asked yet
    bool isInterrupted = false;  // it was hidden before that
    Routine requestingIds, requestingProfiles;
    ProfileRequests requests;
};
