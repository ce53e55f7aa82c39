#pragma once

#include "Database.h"

// Remembers each player's last draw of the random login bonus, as its second prize can still be had for a
// video.
class LuckyDraws {
public:
    explicit LuckyDraws(Database& in);
    int add(int player, int prize);      // a player's new draw replaces the last one; answers its id
    int takeSecond(int player, int id);  // the prize that was drawn, once; 0: none to take

private:
    Database& database;
};
