#pragma once

#include "engine/base/Error.h"
#include "net/wire/PomuNetworkError.h"

// Why the server does not do what it is asked for. Thrown from anywhere in a request, it takes back all that
// the request has changed so far; the client gets the code, the log the words, too. Only among the farm's
// edits it takes back nothing and the others go on, so each must check everything before it changes anything.
struct Refusal : Error {
    // Numbers that the game doesn't know show its general message. Those that it knows are in
    // PomuNetworkError.
    enum Code {
        UNREADABLE = 50,                              // the body can't be decrypted, unpacked or read
        NO_SESSION = PomuNetworkError::NO_SESSION,    // not this one, or not any more
        NOT_YOURS = 52,                               // speaks for somebody else
        NOT_ALLOWED = PomuNetworkError::NOT_ALLOWED,  // breaks a rule of the game
        NOT_OFFERED = 54,                             // this server has no such call
        DISK_FULL = 56                                // nothing can be stored
    };

    Refusal(int because, const std::string& words, int httpStatus = 400)
        : Error(words), code(because), status(httpStatus) {}
    int code, status;
};
