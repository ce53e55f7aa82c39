/*
 * Reads the customers, of whom a row holds just the id.
 */
#include "core/tables/OrderHolder.h"

#include "engine/base/Fields.h"

FIELDS(Order, id)
FIELDS(OrderHolder, rows)
