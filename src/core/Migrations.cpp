#include "core/Migrations.h"

#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Attempt.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"

// What steps need of older records.
struct SaveWithFarmServer {
    std::string farmServer;
};
struct EditsOfOnePlayer {
    int userId = 0;
};
FIELDS(SaveWithFarmServer, farmServer)
FIELDS(EditsOfOnePlayer, userId)

namespace {

void takeItsEdits(const OwnFarm& farm, const std::string& from) {
    if (!Preferences::has(from)) return;
    std::string edits = Preferences::get(from);
    if (fromJson<EditsOfOnePlayer>(StorageManager::Decode(edits)).userId != farm.userId) return;
    Preferences::set(farm.KeyOfEdits(), edits);
    Preferences::remove(from);
}

// Unsent edits went by the server's address, or had one entry for all servers.
void keepEditsByFarm(LocalSaveData& now, const std::string& before) {
    now.server = fromJson<SaveWithFarmServer>(before).farmServer;
    List<Ref<OwnFarm>> farms = {make<OwnFarm>(now)};
    for (const Ref<OwnFarm>& farm : now.leftFarms) farms.insert(1, farm);
    for (const Ref<OwnFarm>& farm : farms)
        for (const std::string& key : {std::string("farmactions"), "farmactions " + farm->server})
            attempt("looking for edits under " + key, [&] { takeItsEdits(*farm, key); });
    if (now.server.empty() && !now.uuid.empty()) now.server = "unknown";  // but it was played
}

}  // namespace

// New steps come last; those that are here stay, since somebody may come back after a year.
const Migrations<GameData> PLAYER_MIGRATIONS{};
const Migrations<LocalSaveData> SAVE_MIGRATIONS{&keepEditsByFarm};
