#pragma once

#include "Database.h"

// The draws of the random login bonus whose second prize a video can still bring.
class LuckyDraws {
public:
    explicit LuckyDraws(Database& in);
    int add(int player, int prize);      // a player's new draw replaces the last one; answers its id
    int takeSecond(int player, int id);  // its prize, once; 0 when there is none to take

private:
    Database& database;
};
