#pragma once

#include <string>

// Invitations to the game. Their link tells who has sent them.
struct InviteManager {
    static std::string InviteUrl();
    static void Invite();  // puts the letter where the player can paste it into any message
};
