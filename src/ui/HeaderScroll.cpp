#include "ui/HeaderScroll.h"

#include <algorithm>

#include "engine/base/Fields.h"

COMPONENT(HeaderScroll, Component)
FIELDS(HeaderScroll, targetContent)

void HeaderScroll::OnLateUpdate() {
    object.position = {targetContent->position.x, std::min(targetContent->position.y, HIGHEST)};
}
