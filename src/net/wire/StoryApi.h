#pragma once

#include "core/records/FruitBar.h"
#include "engine/base/Map.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct PresentBoxItem;
struct StoryStatus;

// How far the player has come in the stories, and whether the player has opened the store's review page.

struct GetStoryStatusReq {
    int userId = Now::SavedUserId();
};
struct GetStoryStatusRes : ApiResponse {
    Map<int, Ref<StoryStatus>> stories;  // by story group
};
struct FinishStoryReq {
    int userId = Now::UserId();
};
struct FinishStoryProductionReq {
    int userId = Now::UserId();
    Ref<FruitBar> fruitBar = make<FruitBar>();  // where the player has built it in the tutorial
};
struct StoryOrderItems {
    Ref<PresentBoxItem> items;
};
struct FinishStoryOrderRes : ApiResponse {
    Ref<StoryOrderItems> storyPresentBox = make<StoryOrderItems>();
};
struct FinishStoryGeneralReq {
    int storyGroupId = 0;
    int userId = Now::UserId();
};

struct ReviewCheckReq {  // says that the player opens the store's review page
    int userId = Now::UserId();
};
struct ReviewShowReq {
    int userId = Now::SavedUserId();
};
struct ReviewShowRes : ApiResponse {
    bool isReviewed = false;
};

namespace Api {
inline const Endpoint<GetStoryStatusReq, GetStoryStatusRes> GetStoryStatus{"api/v1/stories/show"};
inline const Endpoint<FinishStoryReq, ApiResponse> FinishStoryInit{"api/v1/stories/init",
                                                                   {.ignoresVersions = true}};
inline const Endpoint<FinishStoryProductionReq, ApiResponse> FinishStoryProduction{
    "api/v1/stories/production", {.ignoresVersions = true}};
inline const Endpoint<FinishStoryReq, FinishStoryOrderRes> FinishStoryOrder{"api/v1/stories/order"};
inline const Endpoint<FinishStoryGeneralReq, ApiResponse> FinishStoryGeneral{"api/v1/stories/general"};

inline const Endpoint<ReviewCheckReq, ApiResponse> ReviewCheck{"api/v1/review/check"};
inline const Endpoint<ReviewShowReq, ReviewShowRes> ReviewShow{"api/v1/review/show"};
}  // namespace Api
