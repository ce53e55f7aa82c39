#include "core/GameEvent.h"

FIELDS(GameEvent)
FIELDS(GameEventBool)
FIELDS(GameEventIntInt)
FIELDS(GameEventIntIntInt)
