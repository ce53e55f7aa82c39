#pragma once

#include <mutex>
#include <string>

#include "Database.h"
#include "DoneEdits.h"
#include "Downloads.h"
#include "FarmClock.h"
#include "Festivals.h"
#include "Friends.h"
#include "Handlers.h"
#include "LuckyDraws.h"
#include "Neighbours.h"
#include "Players.h"
#include "Receipts.h"
#include "Sessions.h"

struct ApiRequest;

// A call as it comes in.
struct ApiVisit {
    std::string path;       // "api/v1/login"
    std::string sessionId;  // empty before there is one
    std::string body;
    std::string address;     // see Game
    std::string deviceTime;  // by the device's clock, in milliseconds
};
struct ApiAnswer {
    int status = 200;
    int errorCode = 0;
    std::string body;
    std::int64_t time = 0;  // by the server's clock
};

// Answers the calls of the game's API, one after another. Each is one transaction: all that it changes holds
// when the answer goes out, or nothing.
class ApiServer {
public:
    ApiServer(Database& database, const Downloads& downloads);
    ApiAnswer answer(const ApiVisit& visit);
    int tablesVersion() const { return version; }  // another one for other tables

    // The server's clock follows that of the device, for a robot that makes hours pass in a moment.
    bool followsDeviceClock = false;

private:
    ApiAnswer judge(const ApiVisit& visit);  // the answer, or a refusal
    ApiAnswer serve(const ApiVisit& visit, std::string& key);
    AnyRef read(const EndpointInfo& endpoint, const std::string& body, const std::string& key) const;

    std::mutex oneAtATime;
    Database& database;
    FarmClock clock;
    Players players;
    Sessions sessions;
    Friends friends;
    LuckyDraws luckyDraws;
    Neighbours neighbours;
    Festivals festivals;
    Receipts receipts;
    DoneEdits doneEdits;
    Handlers handlers;
    Game game;
    int version;
};
