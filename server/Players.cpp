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
    // The ids that players read to each other have nine digits.
    database.run(
        "INSERT INTO sqlite_sequence (name, seq) SELECT 'player', 100000000 "
        "WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')");
    database.run(
        "CREATE TABLE IF NOT EXISTS state (player INTEGER, member TEXT, json, PRIMARY KEY (player, member)) "
        "WITHOUT ROWID");
    database.run("CREATE TABLE IF NOT EXISTS takeover (player INTEGER PRIMARY KEY, code, misses INTEGER)");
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

bool Players::exists(int id) { return database.ask("SELECT 1 FROM player WHERE id = ?", id).next(); }

std::string Players::makeTakeoverCode(int id) {
    constexpr int LENGTH = 8;
    std::string code = Secrets::randomText(LENGTH);
    database.run("REPLACE INTO takeover VALUES (?, ?, 0)", id, Secrets::trace(code));
    return code;
}

std::string Players::takeOver(int id, const std::string& code) {
    constexpr int MOST_MISSES = 10;  // nobody guesses it
    {
        auto shown = database.ask("SELECT code, misses FROM takeover WHERE player = ?", id);
        if (!shown.next() || shown.number(1) >= MOST_MISSES) return "";
        if (shown.text(0) != Secrets::trace(code)) {
            database.run("UPDATE takeover SET misses = misses + 1 WHERE player = ?", id);
            return "";
        }
    }
    std::string uuid = Secrets::randomText(32);
    database.run("UPDATE player SET device = ? WHERE id = ?", Secrets::trace(uuid), id);
    database.run("DELETE FROM takeover WHERE player = ?", id);
    return uuid;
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

void Players::forget() { live.clear(); }
