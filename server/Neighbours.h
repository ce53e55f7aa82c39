#pragma once

#include <cstdint>

#include "Database.h"
#include "engine/base/List.h"

struct Neighbour;
class Friends;
class Players;

// Those who live around a player at home: players like any other, made from content/tables/neighbour.yaml
// when the first one comes in. They come in every few days, thank for help, wish for something new, and
// follow back.
class Neighbours {
public:
    Neighbours(Database& in, Players& among, Friends& with);
    void liveOn(std::int64_t now);  // what has happened since they were last looked at
    // What they have cooked meanwhile, in points of a production event: the same for whoever asks.
    struct Cook {
        int player = 0, points = 0;
    };
    List<Cook> cookedSince(std::int64_t start, std::int64_t until);
    void welcome(int player, std::int64_t now);   // those whose farm is for friends only make the first step
    void helpWith(int player, std::int64_t now);  // they fill what the ships have asked for some hours ago

    bool has(int player);  // is one of them

private:
    int playerOf(int neighbourId);  // 0 before there is one
    int settle(const Neighbour& neighbour);
    void comeIn(const Neighbour& neighbour, int player, std::int64_t at);

    Database& database;
    Players& players;
    Friends& friends;
};
