#pragma once

#include "features/festival/ProdEventTabContent.h"

class UiProdEventRankingUser;
class UiReuseList;
struct SocialProdEventStatus;

// A ranking: of the player and those whom they follow, or of the best of all. It is fetched when it is first
// looked at in a phase of the festival; the first kind also when a visit has changed whom they follow.
class ProdEventUserRankingTabContent : public ProdEventTabContent {
public:
    bool isOfTheBest = false;
    Handle<UiReuseList> reuseList;
    Handle<UiProdEventRankingUser> prodEventRankingUserTemplate;

    void Init(std::int64_t now, const Handle<ProdEventPopup>& popup) override;
    void OnStarted() override;
    void OnEnabled() override;
    void OnDestroyed() override;
    // Visits this farm; from there, the player can go on to the others in the list.
    void MoveUserFarm(int userId);

private:
    Routine Fetch();
    List<int> CreateShowFarmUserList() const;
    List<Ref<SocialProdEventStatus>> socialUserStatuses;
    bool isOutdated = true;
};
