#include "core/records/AccountEntities.h"

#include "engine/base/Fields.h"

FIELDS(FarmLikeDataEntity, userIDs)
FIELDS(IapActivationEntity, enable)
FIELDS(ModelChangeEntity, token)
FIELDS(ReviewEntity, isReviewed)
