#include "core/records/CardEntity.h"

#include "engine/base/Fields.h"

FIELDS(CardEntity, newCards, ownCards)
FIELDS(IconListEntity, ownIcons, newIcons)
