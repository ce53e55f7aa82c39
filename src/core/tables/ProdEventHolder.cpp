/*
 * Reads the festivals, each an id and its enabled flag.
 */
#include "core/tables/ProdEventHolder.h"

#include "engine/base/Fields.h"

FIELDS(ProdEvent, id, enabled)
FIELDS(ProdEventHolder, rows)
