/*
 * Lists the fields of the coin offers for loading by description.
 */
#include "core/tables/CoinHolder.h"

#include "engine/base/Fields.h"

FIELDS(Coin, id, jewel_cost, coin, ex_coin)
FIELDS(CoinHolder, rows)
