#include "Players.h"

#include "NewPlayer.h"
#include "Secrets.h"
#include "core/records/CoreEntity.h"
#include "engine/base/Json.h"

namespace {

// What belongs to a device or to one run of the game is none of the server's business.
bool isStored(const std::string& member) {
    return member != "env" && member != "sessionData" && member != "localSaveData" && member != "social" &&
           member != "links";
}
void* memberOf(GameData& state, const Field& field) { return reinterpret_cast<char*>(&state) + field.offset; }

}  // namespace

Players::Players(Database& in) : database(in) {
    database.run("CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY AUTOINCREMENT, device)");
    database.run(
        "CREATE TABLE IF NOT EXISTS state (player INTEGER, member TEXT, json, PRIMARY KEY (player, member)) "
        "WITHOUT ROWID");
}

int Players::add(const std::string& uuid) {
    database.run("INSERT INTO player (device) VALUES (?)", Secrets::trace(uuid));
    int id = int(database.lastId());
    GameData::INSTANCE = make<GameData>();
    NewPlayer::make(id);
    live[id].state = GameData::INSTANCE;
    return id;
}

bool Players::check(int id, const std::string& uuid) {
    auto player = database.ask("SELECT device FROM player WHERE id = ?", id);
    return player.next() && player.text(0) == Secrets::trace(uuid);
}

Ref<GameData> Players::get(int id) {
    auto known = live.find(id);
    if (known == live.end()) known = live.emplace(id, read(id)).first;
    return known->second.state;
}

Players::Live Players::read(int id) {
    Live player{make<GameData>(), {}};
    auto rows = database.ask("SELECT member, json FROM state WHERE player = ?", id);
    while (rows.next()) player.stored[rows.text(0)] = rows.text(1);
    for (const Field& field : typeOf<GameData>.fields)
        if (auto text = player.stored.find(field.name); text != player.stored.end())
            fromJson(text->second, memberOf(*player.state, field), *field.type);
    return player;
}

void Players::save(int id) {
    Live& player = live.at(id);
    for (const Field& field : typeOf<GameData>.fields) {
        if (!isStored(field.name)) continue;
        std::string json = toJson(memberOf(*player.state, field), *field.type);
        std::string& stored = player.stored[field.name];
        if (stored == json) continue;
        database.run("REPLACE INTO state (player, member, json) VALUES (?, ?, ?)", id,
                     std::string(field.name), json);
        stored = json;
    }
}

void Players::forget(int id) { live.erase(id); }
