#pragma once

#include "engine/base/Error.h"
#include "net/wire/PomuNetworkError.h"

// Thrown to refuse a request, with a reason for the client and the log. Everything that the request has
// changed so far is rolled back. Edits of the farm are the exception: the others of their batch go on and
// nothing is rolled back, so each must check everything before it changes anything.
struct Refusal : Error {
    // For codes that the game doesn't know, it shows a general message. Those that it knows are in
    // PomuNetworkError.
    enum Code {
        UNREADABLE = 50,                              // the body can't be decrypted, unpacked or read
        NO_SESSION = PomuNetworkError::NO_SESSION,    // the session is unknown or over
        NOT_YOURS = 52,                               // the request names another player as its sender
        NOT_ALLOWED = PomuNetworkError::NOT_ALLOWED,  // breaks a rule of the game
        NOT_OFFERED = 54,                             // this server has no such call
        DISK_FULL = 56                                // the disk is full or refuses writes
    };

    Refusal(int because, const std::string& words, int httpStatus = 400)
        : Error(words), code(because), status(httpStatus) {}
    int code, status;
};
