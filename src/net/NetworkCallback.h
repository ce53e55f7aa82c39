#pragma once

#include "engine/base/Action.h"

// Hears of a question's outcome, once: see ServerReply::Then. Both may be left out.
struct NetworkCallback {
    Action<> onSuccess;
    Action<int, int>
        onFailure;  // the HTTP status or an ApiConstants error, and the server's error code or -1
};
