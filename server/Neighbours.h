#pragma once

#include <cstdint>

#include "Database.h"

struct Neighbour;
class Friends;
class Players;

// Those who live around a player at home: players like any other, made from content/tables/neighbour.yaml the
// first time that somebody looks around. They come in every few days, thank for help, wish for something new,
// and follow back.
class Neighbours {
public:
    Neighbours(Database& in, Players& among, Friends& with);
    void liveOn(std::int64_t now);  // what has happened since they were last looked at

private:
    int settle(const Neighbour& neighbour);
    void comeIn(const Neighbour& neighbour, int player, std::int64_t at);

    Database& database;
    Players& players;
    Friends& friends;
};
