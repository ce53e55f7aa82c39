#include "features/festival/ProdEventUserRankingTabContent.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventPopup.h"
#include "features/festival/UiProdEventRankingUser.h"
#include "features/social/SocialFarmManager.h"
#include "ui/blocker/InputBlock.h"
#include "ui/lists/UiReuseList.h"

COMPONENT(ProdEventUserRankingTabContent, ProdEventTabContent)
FIELDS(ProdEventUserRankingTabContent, isOfTheBest, reuseList, prodEventRankingUserTemplate)

void ProdEventUserRankingTabContent::Init(std::int64_t now, const Handle<ProdEventPopup>& popup) {
    ProdEventTabContent::Init(now, popup);
    isOutdated = true;  // each phase has a new ranking
}
void ProdEventUserRankingTabContent::OnStarted() {
    if (!isOfTheBest)
        SocialFarmManager::Instance->onFollowsChanged.add({this, [this] { isOutdated = true; }});
}
void ProdEventUserRankingTabContent::OnDestroyed() {
    if (SocialFarmManager::Instance) SocialFarmManager::Instance->onFollowsChanged.remove(this);
}
// Called when the tab opens, and when the player comes back from a visit.
void ProdEventUserRankingTabContent::OnEnabled() {
    if (isOutdated) start(Fetch());
}
Routine ProdEventUserRankingTabContent::Fetch() {
    InputBlock block(ProdEventManager::BLOCKER_KEY);
    Reply<ProdEventRankingRes> answer = isOfTheBest ? ProdEventManager::FetchProdEventRankingTop()
                                                    : ProdEventManager::FetchProdEventFollowRanks();
    co_await answer;
    if (!answer.ok()) co_return;
    socialUserStatuses = answer->statuses;
    isOutdated = false;
    reuseList->Init(socialUserStatuses, prodEventRankingUserTemplate);
    parentPopup->RefreshMainTabRankingText();
}

List<int> ProdEventUserRankingTabContent::CreateShowFarmUserList() const {
    List<int> open;
    for (const Ref<SocialProdEventStatus>& each : socialUserStatuses)
        if (each->isOpen && each->userId != UserDataManager::GetUserId()) open.add(each->userId);
    return open;
}
void ProdEventUserRankingTabContent::MoveUserFarm(int userId) {
    auto visits = SocialFarmManager::Instance;
    visits->SetUserIdList(SocialFarmManager::SelectIdType::FREE, CreateShowFarmUserList());
    visits->RequestMoveUserFarm(userId);
}
