#pragma once

#include "engine/scene/Component.h"
#include "features/social/InviteManager.h"

// The letter that invites a friend.
class UiInvitePopup : public Component {
public:
    void OnBtnInvite() { InviteManager::Invite(); }
};
