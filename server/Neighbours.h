#pragma once

#include <cstdint>

#include "Database.h"
#include "engine/base/List.h"

struct Neighbour;
class Friends;
class Players;

// Simulated players, for a server at home with few real ones. They are stored like any other player, made
// from content/tables/neighbour.yaml when the first player logs in. Every few days they log in, thank for
// help, ask for other goods, and follow back.
class Neighbours {
public:
    Neighbours(Database& in, Players& among, Friends& with);
    void catchUp(std::int64_t now);  // makes up for their logins since the last call
    // The event points that each neighbour has earned by cooking between two moments. Every call for the same
    // moments gives the same points.
    struct Cook {
        int player = 0, points = 0;
    };
    List<Cook> cookedSince(std::int64_t start, std::int64_t until);
    // Neighbours who let only friends visit begin to follow the player, who may visit them then.
    void welcome(int player, std::int64_t now);
    // Neighbours fill crates of the current player's ships that asked for help some hours ago.
    void helpWith(int player, std::int64_t now);

    bool has(int player);  // whether this player is a neighbour

private:
    int playerOf(int neighbourId);  // 0 before there is one
    int settle(const Neighbour& neighbour);
    void logIn(const Neighbour& neighbour, int player, std::int64_t at);

    Database& database;
    Players& players;
    Friends& friends;
};
