/*
 * Reads the coin and jewel prices of decos.
 */
#include "core/tables/PriceDecoHolder.h"

#include "engine/base/Fields.h"

FIELDS(PriceDeco, id, coin, jewel)
FIELDS(PriceDecoHolder, rows)
