#include "Visitor.h"

#include "engine/base/Fields.h"

FIELDS(Visitor, id, name, gifts)
