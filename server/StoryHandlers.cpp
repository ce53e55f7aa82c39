// How far the player has come in the stories.

#include "FarmActions.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/TutorialGains.h"
#include "core/UserDataManager.h"
#include "core/records/StoryEntity.h"
#include "core/tables/EventScriptHolder.h"
#include "net/wire/StoryApi.h"

void addStoryHandlers(Handlers& handlers) {
    handlers.on(Api::GetStoryStatus, [](const GetStoryStatusReq&, GetStoryStatusRes& answer) {
        answer.stories = GameData::INSTANCE->storyData->stories;
    });
    // The tutorial's first half changes nothing, since its second half, FinishStoryProduction, follows at
    // once. If that doesn't arrive, the game's title sends it again.
    handlers.on(Api::FinishStoryInit, [](const FinishStoryReq&, ApiResponse&) {});
    handlers.on(Api::FinishStoryProduction, [](const FinishStoryProductionReq& request, ApiResponse&) {
        Rules::demand(!UserDataManager::IsPastTutorial(), "the tutorial is over already");
        const FruitBar& built = *request.fruitBar;
        FarmActions::placeFinished(TutorialGains::FRUIT_BAR, built.x, built.y, built.flip);
        TutorialGains::Give();
        for (int story : {EventScript::TUTORIAL, EventScript::TUTORIAL_END})
            UserDataManager::SetStoryToDone(story);
    });
    handlers.on(Api::FinishStoryGeneral, [](const FinishStoryGeneralReq& request, ApiResponse&) {
        Rules::demand(EventScriptHolder::INSTANCE->GetSortedGroup(request.storyGroupId).size(),
                      "there is no story " + std::to_string(request.storyGroupId));
        UserDataManager::SetStoryToDone(request.storyGroupId);
    });
    // ReviewCheck reports that the player has opened the store's page for reviews; ReviewShow asks for that.
    handlers.on(Api::ReviewCheck,
                [](const ReviewCheckReq&, ApiResponse&) { UserDataManager::SetReviewed(); });
    handlers.on(Api::ReviewShow, [](const ReviewShowReq&, ReviewShowRes& answer) {
        answer.isReviewed = UserDataManager::IsReviewed();
    });
}
