#pragma once

#include "engine/base/Action.h"

// Called once with the outcome of a server call: see ServerReply::Then. Both may be left out.
struct NetworkCallback {
    Action<> onSuccess;
    // With the HTTP status or an ApiConstants error, and the server's error code or -1.
    Action<int, int> onFailure;
};
