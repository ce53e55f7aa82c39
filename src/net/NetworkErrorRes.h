#pragma once

#include <string>

// What the player reads when a call has failed.
struct NetworkErrorRes {
    std::string title, message;
    int statusCode = 0;  // an HTTP status or an ApiConstants error
    int errorCode = -1;  // the server's
};
