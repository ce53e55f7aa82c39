// How far the player has come in the stories.

#include "FarmActions.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/StoryEntity.h"
#include "core/tables/EventScriptHolder.h"
#include "net/wire/StoryApi.h"

namespace {

constexpr int TUTORIAL_BEGIN = 1, TUTORIAL_END = 2;  // stories
constexpr int FRUIT_BAR = 1040200;

}  // namespace

void addStoryHandlers(Handlers& handlers) {
    handlers.on(Api::GetStoryStatus, [](const GetStoryStatusReq&, GetStoryStatusRes& answer) {
        answer.stories = GameData::INSTANCE->storyData->stories;
    });
    handlers.on(Api::FinishStoryInit,
                [](const FinishStoryReq&, ApiResponse&) { UserDataManager::SetStoryToDone(TUTORIAL_BEGIN); });
    handlers.on(Api::FinishStoryProduction, [](const FinishStoryProductionReq& request, ApiResponse&) {
        Rules::demand(!UserDataManager::CheckStoryHasBeenDone(TUTORIAL_END), "the tutorial is over already");
        UserDataManager::SetStoryToDone(TUTORIAL_END);
        const FruitBar& built = *request.fruitBar;
        FarmActions::placeFinished(FRUIT_BAR, built.x, built.y, built.flip);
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
