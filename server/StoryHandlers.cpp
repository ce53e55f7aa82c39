// How far the player has come in the stories.

#include "Handlers.h"
#include "Rules.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/StoryEntity.h"
#include "core/tables/EventScriptHolder.h"
#include "net/wire/StoryApi.h"

void addStoryHandlers(Handlers& handlers) {
    handlers.on(Api::GetStoryStatus, [](const GetStoryStatusReq&, GetStoryStatusRes& answer) {
        answer.stories = GameData::INSTANCE->storyData->stories;
    });
    handlers.on(Api::FinishStoryGeneral, [](const FinishStoryGeneralReq& request, ApiResponse&) {
        Rules::demand(EventScriptHolder::INSTANCE->GetSortedGroup(request.storyGroupId).size(),
                      "there is no story " + std::to_string(request.storyGroupId));
        UserDataManager::SetStoryToDone(request.storyGroupId);
    });
    handlers.on(Api::ReviewCheck,
                [](const ReviewCheckReq&, ApiResponse&) { UserDataManager::SetReviewed(); });
    handlers.on(Api::ReviewShow, [](const ReviewShowReq&, ReviewShowRes& answer) {
        answer.isReviewed = UserDataManager::IsReviewed();
    });
}
