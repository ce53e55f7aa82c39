#include "core/tables/SubscriptionFirstTimeBonusHolder.h"

#include "engine/base/Fields.h"

FIELDS(SubscriptionFirstTimeBonus, id, bonus_deco_id)
FIELDS(SubscriptionFirstTimeBonusHolder, rows)
