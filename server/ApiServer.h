#pragma once

#include <mutex>
#include <string>

#include "Database.h"
#include "Downloads.h"
#include "Handlers.h"
#include "Players.h"
#include "Sessions.h"

struct ApiRequest;

// A call as it comes in.
struct ApiVisit {
    std::string path;       // "api/v1/login"
    std::string sessionId;  // empty before there is one
    std::string body;
    std::string address;  // see Game
};
struct ApiAnswer {
    int status = 200;
    int errorCode = 0;
    std::string body;
};

// Answers the calls of the game's API, one after another. Each is one transaction: all that it changes holds
// when the answer goes out, or nothing.
class ApiServer {
public:
    ApiServer(Database& database, const Downloads& downloads);
    ApiAnswer answer(const ApiVisit& visit);

private:
    ApiAnswer serve(const ApiVisit& visit, std::string& key);
    AnyRef read(const EndpointInfo& endpoint, const std::string& body, const std::string& key) const;

    std::mutex oneAtATime;
    Database& database;
    Players players;
    Sessions sessions;
    Handlers handlers;
    Game game;
};
