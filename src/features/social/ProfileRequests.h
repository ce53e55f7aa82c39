#pragma once

#include "engine/base/Func.h"
#include "engine/base/List.h"
#include "engine/base/Map.h"

// Decides when a lane of players asks for which profiles: only for cards that stay in sight for a moment, for
// several at once, and one request after the other.
class ProfileRequests {
public:
    float wait = 0.4f;  // seconds: for a card to stay in sight, and then for others to join it
    int most = 20;      // profiles of one request
    int usual = 1;      // smaller requests also ask for the nearest others of the lane

    // Call it in each frame. Returns the ids to request now, or none. `loading` are the cards in sight that
    // lack their profile, `all` is the whole lane.
    List<int> Next(float seconds, const List<int>& loading, const List<int>& all,
                   const Func<bool(int)>& isKnown);
    // Call it when a request has ended, also if it failed: profiles that are still missing are requested
    // again.
    void Answered() { asked = {}; }

private:
    void Watch(float seconds, const List<int>& loading);
    void AddNearest(const List<int>& all, const Func<bool(int)>& isKnown) const;

    Map<int, float> inSight;  // seconds by id
    List<int> batch, asked;
    float batchAge = 0;
};
