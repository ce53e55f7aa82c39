#pragma once

#include <cstdint>

#include "Database.h"
#include "engine/base/List.h"

class Neighbours;
struct ProdEventSetting;

// The festivals, which shared code calls ProdEvent: every other week, players earn points for a week by
// cooking. This class keeps the points of all players and festivals, and ranks them. Neighbours take part,
// too.
class Festivals {
public:
    Festivals(Database& in, Neighbours& around);

    // The event that is on, or else the next one: players learn of it some days before, so that it begins
    // for all at the same moment. Its rewards suit the player whose state GameData::INSTANCE is.
    static Ref<ProdEventSetting> currentOrNext(std::int64_t now);

    // Updates GameData::INSTANCE, the state of `player`: the current event, and the results of earlier ones.
    void refresh(int player);
    void setPoints(int player, int event, int points);

    struct Place {
        int player = 0, points = 0, rank = 0;  // equal points share a rank
    };
    List<Place> ranking(int event, int count);  // the best first; count -1: all
    Place placeOf(int player, int event);
    void finishLast();         // adds the neighbours' points to the last event whose points are final
    int bestRank(int player);  // in all events whose points are final; 0: took part in none

private:
    void letNeighboursCook(int event);
    void keepResult(int player);
    Database& database;
    Neighbours& neighbours;
};
