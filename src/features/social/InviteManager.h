#pragma once

// Invitations to the game, with the sender's id: in a link to the game's page in the store or, while there is
// no such page, as plain text.
struct InviteManager {
    static void Invite();  // copies the invitation to the clipboard
};
