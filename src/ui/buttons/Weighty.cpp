#include "ui/buttons/Weighty.h"

#include "engine/base/Fields.h"

COMPONENT(Weighty, Component)
