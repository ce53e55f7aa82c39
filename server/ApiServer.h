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

// An API call, as HttpServer takes it out of the HTTP request.
struct IncomingCall {
    std::string path;       // "api/v1/login"
    std::string sessionId;  // empty before there is one
    std::string body;
    std::string address;     // this server's own; see ServerContext::address
    std::string deviceTime;  // by the device's clock, in milliseconds
};
struct ApiAnswer {
    int status = 200;
    int errorCode = 0;
    std::string body;
    std::int64_t time = 0;  // when it was answered, by the server's clock, in milliseconds
};

// Answers the calls of the game's API, one at a time. Each runs in one database transaction: when the answer
// goes out, everything that the call changes is stored, or nothing if it was refused.
class ApiServer {
public:
    ApiServer(Database& database, const Downloads& downloads);
    ApiAnswer answer(const IncomingCall& call);
    int tablesVersion() const { return version; }  // a checksum of the tables that a login sends

    // Takes the time from each request instead of the machine's clock, for robots that make hours pass in a
    // moment.
    bool followsDeviceClock = false;

private:
    ApiAnswer tryToServe(const IncomingCall& call);  // turns exceptions into error answers
    ApiAnswer serve(const IncomingCall& call, std::string& key);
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
    ServerContext server;
    int version;
};
