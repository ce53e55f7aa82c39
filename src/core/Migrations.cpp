#include "core/Migrations.h"

#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Attempt.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"

// Parts of older records that the steps read.
struct FarmWithServer {
    int userId = 0;
    std::string uuid, server;
};
struct SaveWithServers {
    int userId = 0;
    std::string uuid, farmServer;
    List<Ref<FarmWithServer>> leftFarms;
};
struct EditsOfOnePlayer {
    int userId = 0;
};
FIELDS(FarmWithServer, userId, uuid, server)
FIELDS(SaveWithServers, userId, uuid, farmServer, leftFarms)
FIELDS(EditsOfOnePlayer, userId)

namespace {

void takeItsEdits(const FarmWithServer& farm, const std::string& from) {
    if (!Preferences::has(from)) return;
    std::string edits = Preferences::get(from);
    if (fromJson<EditsOfOnePlayer>(StorageManager::Decode(edits)).userId != farm.userId) return;
    Preferences::set(OwnFarm{farm.userId, farm.uuid}.KeyOfEdits(), edits);
    Preferences::remove(from);
}

// Unsent farm edits used to be stored under the server's address, or in one entry for all servers. Now each
// farm has its own key.
void keepEditsByFarm(LocalSaveData&, const std::string& before) {
    SaveWithServers save = fromJson<SaveWithServers>(before);
    // The farm played last comes first: players on different servers may have the same id.
    List<Ref<FarmWithServer>> farms = {make<FarmWithServer>(save.userId, save.uuid, save.farmServer)};
    for (const Ref<FarmWithServer>& farm : save.leftFarms) farms.insert(1, farm);
    for (const Ref<FarmWithServer>& farm : farms)
        for (const std::string& key : {std::string("farmactions"), "farmactions " + farm->server})
            attempt("looking for edits under " + key, [&] { takeItsEdits(*farm, key); });
}

}  // namespace

// Add new steps at the end and never remove one: a player may come back after a year.
const Migrations<GameData> PLAYER_MIGRATIONS{};
const Migrations<LocalSaveData> SAVE_MIGRATIONS{&keepEditsByFarm};
