#pragma once

struct UpdateFarmReq;

// The edits of the farm, as they come in batches: decos placed, moved and put away, crops, fruit trees and
// new land. Each does to the stored state what the client has done to its own. What isn't allowed is refused
// before anything has changed, and takes none of the others with it, except those that would now hit
// something else than the player meant.
struct FarmActions {
    static int apply(const UpdateFarmReq& batch);  // how many were refused
    static void placeFinished(int decoId, int x, int y,
                              bool flip);  // a facility that needn't be built any more
};
