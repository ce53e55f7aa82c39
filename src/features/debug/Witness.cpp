#include "features/debug/Witness.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <set>
#include <utility>

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DressData.h"
#include "core/records/InboxEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Frame.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/system/Options.h"
#include "net/NetworkManager.h"
#include "net/services/ErrorPopup.h"

FIELDS(Testimony, time, userId, least, most, members)
COMPONENT(Witness, Component)

static const AtStart witness([] {
    if (Witness::File().empty()) return;
    auto object = newObject("Witness");
    keepAcrossScenes(*object);
    object->add<Witness>();
});

namespace {

constexpr double QUIET = 3;  // seconds without a change; the game sends farm actions after one second

// Members that belong to this run of the game or change by themselves; they aren't compared.
bool isOfTheMoment(const std::string& member) {
    static const std::set<std::string> all = {"env",    "sessionData", "localSaveData",
                                              "social", "links",       "modelChangeData"};
    return all.count(member);
}

Map<std::string, std::string> membersNow() {
    Map<std::string, std::string> members;
    char* state = reinterpret_cast<char*>(&*GameData::INSTANCE);
    for (const Field& field : typeOf<GameData>.fields)
        if (!isOfTheMoment(field.name)) members.set(field.name, toJson(state + field.offset, *field.type));
    return members;
}

std::map<std::string, int> countsNow() {
    const GameData& data = *GameData::INSTANCE;
    const CoreEntity& core = *data.coreData;
    std::map<std::string, int> counts{{"coins", core.playerCoin},
                                      {"jewels", core.playerJewelFree + core.playerJewelPay},
                                      {"level", core.playerLevel},
                                      {"points", core.point},
                                      {"recycle points", core.playerRecyclePoint},
                                      {"warehouse level", core.warehouseLevel},
                                      {"areas", core.expansion.size()},
                                      {"things on the farm", data.tileData->tileData.size()},
                                      {"cards", data.cardList->ownCards.size()},
                                      {"dresses", data.dressData->dressIds.size()},
                                      {"presents", data.presentBoxes->presentBoxes.size()},
                                      {"inbox", data.inboxData->inboxes.size()}};
    for (auto [id, count] : data.itemList->playerItems)
        if (count) counts["item " + std::to_string(id)] = count;
    for (auto [id, count] : data.decoList->playerDecos)
        if (count) counts["deco " + std::to_string(id)] = count;
    return counts;
}

// The part around the first difference.
std::string excerpt(const std::string& text, const std::string& other) {
    std::size_t same = 0;
    while (same < text.size() && same < other.size() && text[same] == other[same]) ++same;
    std::size_t from = same < 60 ? 0 : same - 60;
    return text.substr(from, 120);
}

void tell(const std::string& name, int count, int least, int most, bool isSure) {
    if (count >= least && count <= most) return;
    const char* what = count < least ? (isSure ? "lost " : "gone are ") : (isSure ? "doubled " : "new are ");
    std::string said =
        least == most ? std::to_string(least) : std::to_string(least) + " to " + std::to_string(most);
    logWarning("Witness: " + (what + name) + ": " + said + " before, " + std::to_string(count) + " now");
}

}  // namespace

std::string Witness::File() {
    const char* file = std::getenv("WITNESS");
    return file ? file : "";
}

void Witness::OnCreated() {
    std::ifstream in(File());
    std::string text{std::istreambuf_iterator<char>(in), {}};
    if (text.empty()) return;
    seen = fromJson<Testimony>(text);
    if (options().fast) driveDeviceTime(seen.time);
}

// If the game was killed while an answer was on its way, nobody can know what the server did, such as opening
// a present. Differences count as lost or doubled only if everything had been confirmed.
void Witness::Compare() const {
    if (seen.userId != UserDataManager::GetUserId()) return;
    bool isSure = seen.members.size() > 0;
    std::map<std::string, int> now = countsNow();
    for (auto [name, least] : seen.least) tell(name, now[name], least, seen.most.get(name), isSure);
    for (const auto& [name, count] : now)
        if (!seen.least.has(name)) tell(name, count, 0, 0, isSure);
    if (!isSure) return logInfo("Witness: somebody was interrupted");
    Map<std::string, std::string> members = membersNow();
    for (auto [name, before] : seen.members)
        if (std::string after = members.get(name); after != before)
            logInfo("Witness: " + name + " was " + excerpt(before, after) + "\n  and is " +
                    excerpt(after, before));
}

// Called when the server knows everything that the player sees.
void Witness::Confirm() {
    seen = {};
    for (const auto& [name, count] : counts) {
        seen.least.set(name, count);
        seen.most.set(name, count);
    }
    seen.members = membersNow();
    Write();
}

// Until the server has answered, it may hold any of the counts that there were meanwhile.
void Witness::Widen(const std::map<std::string, int>& now) {
    bool isWider = seen.members.size() > 0;
    seen.members = {};
    auto widen = [&](const std::string& name, int count) {
        int least = seen.least.get(name), most = seen.most.get(name);
        if (count >= least && count <= most) return;
        seen.least.set(name, std::min(count, least));
        seen.most.set(name, std::max(count, most));
        isWider = true;
    };
    for (const auto& [name, count] : now) widen(name, count);
    for (const auto& [name, count] : counts)
        if (!now.count(name)) widen(name, 0);
    if (isWider) Write();
}

void Witness::Write() {
    seen.time = deviceTime();
    seen.userId = UserDataManager::GetUserId();
    std::string next = File() + ".next";
    std::ofstream(next) << toJson(seen);
    std::filesystem::rename(next, File());
}

void Witness::OnUpdate() {
    auto network = NetworkManager::Instance();
    if (!network || network->offlineMode || GameData::INSTANCE->sessionData->sessionId.empty()) return;
    std::map<std::string, int> now = countsNow();
    const void* core = GameData::INSTANCE->coreData.raw();
    if (std::exchange(login, core) != core) {
        if (!statesSeen++) return;
        Compare();
        counts = now;
        isCutOff = false;
        return Confirm();
    }
    if (statesSeen < 2) return;
    isCutOff |= service<ErrorPopup>().IsShown();
    bool isBusy = network->GetQueueCount() || isCutOff;
    if (isBusy || now != counts) {
        lastNews = frame.time;
        Widen(now);
        counts = now;
    } else if (!seen.members.size() && frame.time > lastNews + QUIET)
        Confirm();
}
