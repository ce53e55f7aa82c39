// How far the player has come in the stories.

#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "core/records/StoryEntity.h"
#include "net/NetworkManager.h"
#include "net/wire/StoryApi.h"

void NetworkManager::GetStoryStatus(const NetworkCallback& callback) {
    Post(Api::GetStoryStatus, {}, callback, {this, [](Ref<GetStoryStatusRes> answer) {
                                                 GameData::INSTANCE->storyData->stories = answer->stories;
                                             }});
}
void NetworkManager::FinishStoryInit(const FinishStoryReq& request, const NetworkCallback& callback) {
    Post(Api::FinishStoryInit, request, callback);
}
void NetworkManager::FinishStoryProduction(const FinishStoryProductionReq& request,
                                           const NetworkCallback& callback) {
    Post(Api::FinishStoryProduction, request, callback);
}
void NetworkManager::FinishStoryOrder(const FinishStoryReq& request, const NetworkCallback& callback) {
    SetOnlineMode();
    Post(Api::FinishStoryOrder, request, callback);
}
void NetworkManager::FinishStoryGeneral(const FinishStoryGeneralReq& request,
                                        const NetworkCallback& callback) {
    Post(Api::FinishStoryGeneral, request, callback);
}

void NetworkManager::ReviewCheck(const ReviewCheckReq& request, const NetworkCallback& callback) {
    Post(Api::ReviewCheck, request, callback);
}
void NetworkManager::GetReviewStatus(const NetworkCallback& callback) {
    Post(Api::ReviewShow, {}, callback, {this, [](Ref<ReviewShowRes> answer) {
                                             GameData::INSTANCE->reviewData->isReviewed = answer->isReviewed;
                                         }});
}
