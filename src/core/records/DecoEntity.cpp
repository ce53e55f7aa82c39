#include "core/records/DecoEntity.h"

#include "engine/base/Fields.h"

FIELDS(DecoEntity, newPlayerDecos, favoriteDecos, playerDecos)
FIELDS(DecoRankEntity, decoRanks)
