// How far the player has come in the stories.

#include "core/records/AccountEntities.h"
#include "core/records/StoryEntity.h"
#include "net/calls/Calls.h"
#include "net/wire/StoryApi.h"

ServerReply NetworkManager::GetStoryStatus() {
    return Ask(Api::GetStoryStatus, {}, [](auto& answer) { own().storyData->stories = answer.stories; });
}
ServerReply NetworkManager::FinishStoryInit(const FinishStoryReq& request) {
    return Ask(Api::FinishStoryInit, request);
}
ServerReply NetworkManager::FinishStoryProduction(const FinishStoryProductionReq& request) {
    return Ask(Api::FinishStoryProduction, request);
}
// The game doesn't call this: its tutorial ends with FinishStoryProduction.
ServerReply NetworkManager::FinishStoryOrder(const FinishStoryReq& request) {
    SetOnlineMode();  // also drops calls of the tutorial that weren't sent
    return Ask(Api::FinishStoryOrder, request);
}
ServerReply NetworkManager::FinishStoryGeneral(const FinishStoryGeneralReq& request) {
    return Ask(Api::FinishStoryGeneral, request);
}

ServerReply NetworkManager::ReviewCheck(const ReviewCheckReq& request) {
    return Ask(Api::ReviewCheck, request);
}
ServerReply NetworkManager::GetReviewStatus() {
    return Ask(Api::ReviewShow, {}, [](auto& answer) { own().reviewData->isReviewed = answer.isReviewed; });
}
