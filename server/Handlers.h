#pragma once

#include <functional>
#include <map>
#include <string>

#include "core/GameData.h"
#include "net/wire/Endpoint.h"

class DoneEdits;
class Downloads;
class Festivals;
class Friends;
class LuckyDraws;
class Neighbours;
class Players;
class Receipts;
class Sessions;
struct MasterJson;

// What the handlers work with: the parts of the server, and who sent the current request. While it is
// handled, GameData::INSTANCE is the state of that player.
struct ServerContext {
    Players& players;
    Sessions& sessions;
    Friends& friends;
    LuckyDraws& luckyDraws;
    Neighbours& neighbours;
    Festivals& festivals;
    Receipts& receipts;
    DoneEdits& doneEdits;
    const Downloads& downloads;
    Ref<MasterJson> tables;  // as a login sends them

    int playerId = 0;     // 0 before there is a session
    std::string address;  // of this server, as the client calls it: "http://127.0.0.1:8008/"
};

// What the server does for each call of its API. A call that isn't here is refused.
class Handlers {
public:
    template <class Request, class Response>
    void on(const Endpoint<Request, Response>& endpoint,
            std::type_identity_t<std::function<void(const Request&, Response&)>> handle) {
        all[endpoint.path] = {&endpoint, [handle](const AnyRef& request, const AnyRef& response) {
                                  handle(*Ref<Request>(request), *Ref<Response>(response));
                              }};
    }

    struct Handler {
        const EndpointInfo* endpoint;
        std::function<void(const AnyRef& request, const AnyRef& response)> handle;
    };
    const Handler& find(const std::string& path) const;  // refuses paths without a handler

private:
    std::map<std::string, Handler> all;
};

// One function for each family of calls, in the file of its name.
void addSessionHandlers(Handlers& handlers, ServerContext& server);
void addDockHandlers(Handlers& handlers, ServerContext& server);
void addDressHandlers(Handlers& handlers);
void addEventHandlers(Handlers& handlers, ServerContext& server);
void addFacilityHandlers(Handlers& handlers);
void addFarmHandlers(Handlers& handlers, ServerContext& server);
void addFestivalHandlers(Handlers& handlers, ServerContext& server);
void addGardenHandlers(Handlers& handlers);
void addInventoryHandlers(Handlers& handlers);
void addLoginBonusHandlers(Handlers& handlers, ServerContext& server);
void addLotteryHandlers(Handlers& handlers);
void addOrderHandlers(Handlers& handlers);
void addProductionHandlers(Handlers& handlers, ServerContext& server);
void addPurchaseHandlers(Handlers& handlers, ServerContext& server);
void addQuestHandlers(Handlers& handlers);
void addShopHandlers(Handlers& handlers, ServerContext& server);
void addSocialHandlers(Handlers& handlers, ServerContext& server);
void addStoryHandlers(Handlers& handlers);
