#include "Balance.h"

#include <map>
#include <optional>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/records/CoreEntity.h"
#include "engine/base/Log.h"

namespace {

constexpr int FARTHEST = 300;  // the largest difference that is searched for

// Searches for the client's value of one count: the one with which the digests agree. Nothing if more than
// this count differs.
template <class Set>
std::optional<int> otherValue(const std::string& digest, const UpdatedStatus& server, int value, Set set) {
    UpdatedStatus client = server;
    // A copied Map is the same one, so these two are filled anew.
    client.items = {};
    client.decos = {};
    for (auto [id, count] : server.items) client.items.set(id, count);
    for (auto [id, count] : server.decos) client.decos.set(id, count);
    for (int away = 1; away <= FARTHEST; ++away)
        for (int other : {value - away, value + away}) {
            set(client, other);
            if (client.ConvertToHash() == digest) return other;
        }
    return {};
}

std::string valuesOf(int client, int server) {
    return "client " + std::to_string(client) + ", server " + std::to_string(server);
}

std::string difference(const std::string& digest, const UpdatedStatus& server) {
    std::string found;
    auto look = [&](const std::string& name, int value, auto set) {
        if (value == UpdatedStatus::NOT_REPORTED || !found.empty()) return;
        if (auto other = otherValue(digest, server, value, set))
            found = name + ": " + valuesOf(*other, value);
    };
    look("experience", server.xp, [](UpdatedStatus& status, int to) { status.xp = to; });
    look("jewels", server.jewel, [](UpdatedStatus& status, int to) { status.jewel = to; });
    look("coins", server.coin, [](UpdatedStatus& status, int to) { status.coin = to; });
    for (auto [id, count] : server.items)
        look("item " + std::to_string(id), count,
             [id](UpdatedStatus& status, int to) { status.items.set(id, to); });
    for (auto [id, count] : server.decos)
        look("deco " + std::to_string(id), count,
             [id](UpdatedStatus& status, int to) { status.decos.set(id, to); });
    return found.empty() ? "several counts, or one by a lot" : found;
}

// The client's digest covers what the action changed. Experience, jewels and coins may be in it or not, so
// all combinations are tried.
bool agrees(const std::string& digest, const UpdatedStatus& server) {
    for (int leftOut = 0; leftOut < 8; ++leftOut) {
        UpdatedStatus told = server;
        if (leftOut & 1) told.xp = UpdatedStatus::NOT_REPORTED;
        if (leftOut & 2) told.jewel = UpdatedStatus::NOT_REPORTED;
        if (leftOut & 4) told.coin = UpdatedStatus::NOT_REPORTED;
        if (told.ConvertToHash() == digest) return true;
    }
    return false;
}

// The search is slow, and a difference shows after every further action: once a minute is enough for each
// player.
bool isTimeToLook() {
    static std::map<int, std::int64_t> lastLooks;  // by player
    std::int64_t& last = lastLooks[GameData::INSTANCE->coreData->userId];
    std::int64_t now = CommonUtil::DeviceTime();
    if (last && std::abs(now - last) < 60000) return false;
    last = now;
    return true;
}

}  // namespace

static void tell(const std::string& action, const std::string& difference) {
    logWarning("Client and server count differently after " + action + ": " + difference);
}
void Balance::compare(const std::string& count, int client, int server, const std::string& action) {
    if (client != server) tell(action, count + ": " + valuesOf(client, server));
}
void Balance::compare(const std::string& digest, const UpdatedStatus& changed, const std::string& action) {
    UpdatedStatus server = changed;
    server.UpdateXp();
    server.UpdateJewel();
    server.UpdateCoin();
    if (agrees(digest, server)) return;
    tell(action, isTimeToLook() ? difference(digest, server) : "as told before");
}
