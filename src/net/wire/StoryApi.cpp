#include "net/wire/StoryApi.h"

#include "engine/base/Fields.h"

FIELDS(GetStoryStatusReq, userId)
FIELDS(GetStoryStatusRes, session, stories)
FIELDS(FinishStoryReq, userId)
FIELDS(FinishStoryProductionReq, userId, fruitBar)
FIELDS(StoryOrderItems, items)
FIELDS(FinishStoryOrderRes, session, storyPresentBox)
FIELDS(FinishStoryGeneralReq, storyGroupId, userId)
FIELDS(ReviewCheckReq, userId)
FIELDS(ReviewShowReq, userId)
FIELDS(ReviewShowRes, session, isReviewed)
