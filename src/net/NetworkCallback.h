#pragma once

#include "engine/base/Action.h"

// How the one who makes a server call hears of its outcome: one of the two, once, after the answer has
// changed the player's state. Both may be left out.
struct NetworkCallback {
    Action<> onSuccess;
    Action<int, int>
        onFailure;  // the HTTP status or an ApiConstants error, and the server's error code or -1

    // For a call that takes several requests: success when all have succeeded, or the first failure.
    NetworkCallback ForRequests(int count) const;
};
