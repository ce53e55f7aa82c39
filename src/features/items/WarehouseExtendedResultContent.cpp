#include "features/items/WarehouseExtendedResultContent.h"

#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(WarehouseExtendedResultContent, Component)
FIELDS(WarehouseExtendedResultContent, afterText)

void WarehouseExtendedResultContent::SetUp(int capacity) { afterText->text = formatAmount(capacity); }
