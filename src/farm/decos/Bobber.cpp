#include "farm/decos/Bobber.h"

#include "engine/base/Fields.h"
#include "farm/decos/Bobbing.h"

COMPONENT(Bobber, Component)

void Bobber::OnEnabled() { bobbing = bob(object); }
