#pragma once

#include <string>

// Invitations to the game. Their link tells who has sent them.
struct InviteManager {
    static std::string InviteUrl();
    static void Invite();  // copies the invitation to the clipboard
};
