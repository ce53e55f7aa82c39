#pragma once

#include "engine/scene/Component.h"
#include "features/social/InviteManager.h"

// Shows the invitation to the game; its button copies the text for a friend.
class UiInvitePopup : public Component {
public:
    void OnBtnInvite() { InviteManager::Invite(); }
};
