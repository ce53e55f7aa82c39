#pragma once

#include <cstdint>

#include "Database.h"
#include "engine/base/List.h"

class Neighbours;
struct ProdEventSetting;

// The production events: a week of cooking, every other week. What the players of all events have reached is
// kept here; neighbours cook along.
class Festivals {
public:
    Festivals(Database& in, Neighbours& around);

    // The one that is on, or else the next: players hear of it some days before, so that it begins for all at
    // the same moment. Its rewards are chosen for the player who asks.
    static Ref<ProdEventSetting> at(std::int64_t now);

    // For the player who asks: the event of these days, and the results of those before.
    void refresh(int player);
    void setPoints(int player, int event, int points);

    struct Place {
        int player = 0, points = 0, rank = 0;  // equal points share a rank
    };
    List<Place> ranking(int event, int count);  // from the best on
    Place placeOf(int player, int event);
    void finishLast();         // the one before that, even if nobody took part
    int bestRank(int player);  // of those that are counted; 0 without any

private:
    void letNeighboursCook(int event);
    void keepResult(int player);
    Database& database;
    Neighbours& neighbours;
};
