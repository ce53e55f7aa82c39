#pragma once

struct UpdateFarmReq;

// Applies batches of farm edits (decos, crops, fruit trees, new land) to the stored state, as the client has
// already done to its own. An edit that isn't allowed is refused before it has changed anything. The others
// of its batch go on, except those that would now hit something else than the player meant.
struct FarmActions {
    static int apply(const UpdateFarmReq& batch);  // returns how many were refused
    // Puts a facility from the stock on the farm and finishes it at once.
    static void placeFinished(int decoId, int x, int y, bool flip);
};
