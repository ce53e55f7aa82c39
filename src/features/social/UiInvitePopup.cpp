#include "features/social/UiInvitePopup.h"

#include "engine/base/Fields.h"

COMPONENT(UiInvitePopup, Component)
HANDLERS(UiInvitePopup, OnBtnInvite)
