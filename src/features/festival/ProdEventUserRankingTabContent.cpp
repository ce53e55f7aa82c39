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

void ProdEventUserRankingTabContent::Show() {
    ProdEventTabContent::Show();
    bool isOutdated = !isOfTheBest && UserDataManager::GetFollowList().size() != followed;
    if (!socialUserStatuses || isOutdated) start(Fetch());
}
Routine ProdEventUserRankingTabContent::Fetch() {
    InputBlock block(ProdEventManager::BLOCKER_KEY);
    Reply<ProdEventRankingRes> answer = isOfTheBest ? ProdEventManager::FetchProdEventRankingTop()
                                                    : ProdEventManager::FetchProdEventFollowRanks();
    co_await answer;
    if (!answer.ok()) co_return;
    socialUserStatuses = answer->statuses;
    followed = UserDataManager::GetFollowList().size();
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
