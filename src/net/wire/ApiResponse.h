#pragma once

#include <string>

#include "engine/base/List.h"

// The id that the next request sends, and the key that encrypts it and its answer. Answers bring new ones,
// unless EndpointRules::renewsSession is false.
struct Session {
    List<std::uint8_t> cryptoKey = nullptr;
    std::string sessionId;
};

// What the answers of the server have in common; an endpoint that answers nothing more uses it as it is.
struct ApiResponse {
    Ref<Session> session;
};

// Why the server refused a request.
struct ErrorRes {
    int code = 0;
    std::string message;
};

// What the server says while it is closed.
struct MaintenanceRes {
    std::string maintenanceUrl, maintenanceTitle, maintenanceMessage;
};
