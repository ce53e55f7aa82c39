#pragma once

#include "Database.h"

// Remembers each player's last draw of the random login bonus, as its second prize can still be had for a
// video.
class LuckyDraws {
public:
    explicit LuckyDraws(Database& in);
    int add(int player, int prize);  // a player's new draw replaces the last one; answers its id
    // Uses up the draw, and returns the RandomLoginBonus whose second prize the player gets; 0: none.
    int takeSecond(int player, int id);

private:
    Database& database;
};
