#include "ApiServer.h"

#include <zlib.h>

#include "QuestBoard.h"
#include "Refusal.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Frame.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/WireFormat.h"

namespace {

constexpr std::size_t LONGEST_REQUEST = 4 << 20;  // bytes, unpacked

// Whom a request names as its sender; 0 when it doesn't say.
int senderOf(const AnyRef& request, const Type& type) {
    for (const Field& field : type.fields)
        if (std::string name = field.name; name == "userId" || name == "userID")
            return *reinterpret_cast<const int*>(static_cast<const char*>(request.raw()) + field.offset);
    return 0;
}

// Saves the handlers from checking for null: lists that the request leaves out become empty ones, and null
// entries in a list are an error.
void checkLists(void* record, const Type& type) {
    for (const Field& field : type.fields) {
        if (field.type->kind != Kind::List) continue;
        AnyRef& list = *reinterpret_cast<AnyRef*>(static_cast<char*>(record) + field.offset);
        if (!list) list = newList(*field.type->items);
        if (field.type->of->kind != Kind::Ref) continue;
        auto& items = *static_cast<ItemStore*>(list.raw());
        for (int i = 0; i < items.size(); ++i)
            if (!*static_cast<AnyRef*>(items.at(i)))
                throw Error(std::string(field.name) + " has nothing in place " + std::to_string(i));
    }
}

std::string packed(const void* record, const Type& type, const std::string& key) {
    return WireFormat::Pack(toJson(record, type), key, ZlibUtils::QUICK);
}

}  // namespace

ApiServer::ApiServer(Database& in, const Downloads& downloads)
    : database(in),
      clock(in),
      players(in),
      sessions(in),
      friends(in),
      luckyDraws(in),
      neighbours(in, players, friends),
      festivals(in, neighbours),
      receipts(in),
      doneEdits(in),
      server{players,   sessions, friends,   luckyDraws, neighbours,
             festivals, receipts, doneEdits, downloads,  MasterTables::ReadLocal()} {
    addSessionHandlers(handlers, server);
    addDockHandlers(handlers, server);
    addDressHandlers(handlers);
    addEventHandlers(handlers, server);
    addFacilityHandlers(handlers);
    addFarmHandlers(handlers, server);
    addFestivalHandlers(handlers, server);
    addGardenHandlers(handlers);
    addInventoryHandlers(handlers);
    addLoginBonusHandlers(handlers, server);
    addLotteryHandlers(handlers);
    addOrderHandlers(handlers);
    addProductionHandlers(handlers, server);
    addPurchaseHandlers(handlers, server);
    addQuestHandlers(handlers);
    addShopHandlers(handlers, server);
    addSocialHandlers(handlers, server);
    addStoryHandlers(handlers);
    QuestBoard::listen();
    // The version travels as a positive int, and 0 means none: drop one bit of the checksum and set the
    // lowest.
    std::string tables = toJson(*server.tables);
    version = int(crc32(0, reinterpret_cast<const Bytef*>(tables.data()), uInt(tables.size())) >> 1 | 1);
}

ApiAnswer ApiServer::answer(const IncomingCall& call) {
    std::lock_guard lock(oneAtATime);
    if (followsDeviceClock) driveDeviceTime(std::strtoll(call.deviceTime.c_str(), nullptr, 10));
    ApiAnswer answer = tryToServe(call);
    answer.time = CommonUtil::DeviceTime();
    return answer;
}

ApiAnswer ApiServer::tryToServe(const IncomingCall& call) {
    std::string key;
    ApiAnswer answer;
    ErrorRes error;
    server.playerId = 0;
    try {
        if (!followsDeviceClock) clock.advance();
        return serve(call, key);
    } catch (const Refusal& refusal) {
        answer.status = refusal.status;
        answer.errorCode = error.code = refusal.code;
        error.message = refusal.what();
    } catch (const std::exception& failure) {
        answer.status = 500;
        error.message = failure.what();
    }
    players.dropCache();
    logWarning(call.path + " by player " + std::to_string(server.playerId) + " refused with " +
               std::to_string(answer.status) + ", " + std::to_string(error.code) + ": " + error.message);
    answer.body = packed(&error, typeOf<ErrorRes>, key);
    return answer;
}

// Sets `key` as soon as the session is found, so that a refusal can be encrypted with it, too.
ApiAnswer ApiServer::serve(const IncomingCall& call, std::string& key) {
    const Handlers::Handler& handler = handlers.find(call.path);
    const EndpointInfo& endpoint = *handler.endpoint;
    Database::Transaction transaction(database);
    GameData::INSTANCE = make<GameData>();
    server.address = call.address;
    if (endpoint.rules.isEncrypted) {
        Sessions::Visitor visitor = sessions.find(call.sessionId, call.path + call.body);
        key = visitor.key;
        if (!visitor.answer.empty()) return {.body = visitor.answer};  // to a repeated request
        server.playerId = visitor.playerId;
        GameData::INSTANCE = players.get(server.playerId);
    }

    AnyRef request = read(endpoint, call.body, key);
    if (int sender = senderOf(request, endpoint.request);
        server.playerId && sender > 0 && sender != server.playerId)
        throw Refusal(Refusal::NOT_YOURS, "it speaks for player " + std::to_string(sender), 403);
    AnyRef response = endpoint.response.makeRecord();
    handler.handle(request, response);
    if (server.playerId) players.save(server.playerId);

    bool renews = endpoint.rules.isEncrypted && endpoint.rules.renewsSession;
    Sessions::Keys next;
    if (renews) {
        next = sessions.newKeys();
        static_cast<ApiResponse*>(response.raw())->session =
            make<Session>(WireFormat::KeyList(next.key), next.id);
    }
    ApiAnswer answer{.body = packed(response.raw(), endpoint.response, key)};
    if (renews) sessions.renew(server.playerId, next, call.path + call.body, answer.body);
    transaction.commit();
    return answer;
}

AnyRef ApiServer::read(const EndpointInfo& endpoint, const std::string& body, const std::string& key) const {
    AnyRef request = endpoint.request.makeRecord();
    try {
        fromJson(WireFormat::Unpack(body, key, LONGEST_REQUEST), request.raw(), endpoint.request);
        checkLists(request.raw(), endpoint.request);
    } catch (const Error& error) {
        throw Refusal(Refusal::UNREADABLE, error.what());
    }
    return request;
}
