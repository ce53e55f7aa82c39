#include "GuestRow.h"

#include "engine/base/Fields.h"

COMPONENT(GuestRow, Component)
FIELDS(GuestRow, name)
