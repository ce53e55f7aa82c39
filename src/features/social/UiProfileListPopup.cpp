#include "features/social/UiProfileListPopup.h"

#include "engine/base/Fields.h"

COMPONENT(UiProfileListPopup, Component)
FIELDS(UiProfileListPopup, profileList)
