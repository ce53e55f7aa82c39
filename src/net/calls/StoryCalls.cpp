// How far the player has come in the stories.

#include "core/records/AccountEntities.h"
#include "core/records/StoryEntity.h"
#include "net/calls/Calls.h"
#include "net/wire/StoryApi.h"

FETCHES(GetStoryStatus, own().storyData->stories = answer.stories)
ServerReply NetworkManager::FinishStoryInit(const FinishStoryReq& request) {
    return Ask(Api::FinishStoryInit, request);
}
REPORTS(FinishStoryProduction)
ServerReply NetworkManager::FinishStoryOrder(const FinishStoryReq& request) {
    SetOnlineMode();
    return Ask(Api::FinishStoryOrder, request);
}
REPORTS(FinishStoryGeneral)

REPORTS(ReviewCheck)
ServerReply NetworkManager::GetReviewStatus() {
    return Ask(Api::ReviewShow, {}, [](auto& answer) { own().reviewData->isReviewed = answer.isReviewed; });
}
