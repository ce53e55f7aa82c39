#include "core/records/StoryEntity.h"

#include "engine/base/Fields.h"

FIELDS(StoryStatus, completed)
FIELDS(StoryEntity, stories)
