#include "Players.h"

#include <cctype>

#include "NewPlayer.h"
#include "Secrets.h"
#include "core/Migrations.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace {

// Members that belong to a device or to one run of the game aren't stored.
bool isStored(const std::string& member) {
    return member != "env" && member != "sessionData" && member != "localSaveData" && member != "social" &&
           member != "links";
}
void* memberOf(GameData& state, const Field& field) { return reinterpret_cast<char*>(&state) + field.offset; }

// Stored like a member: how many of PLAYER_MIGRATIONS the state has been through.
constexpr const char* VERSION = "version";

constexpr int MOST_MISSES = 10;  // wrong codes after which the right one is used up, too

std::string capitals(std::string text) {
    for (char& letter : text) letter = char(std::toupper(static_cast<unsigned char>(letter)));
    return text;
}

// Reads a stored member into the state. Returns what can't be read of it, or an empty text.
std::string misfitIn(const std::string& json, GameData& state, const Field& field) {
    try {
        return fromStoredJson(json, memberOf(state, field), *field.type);
    } catch (const Error& damage) {
        return damage.what();
    }
}

std::string wholeOf(const std::map<std::string, std::string>& members) {
    std::string whole;
    for (const auto& [member, json] : members)
        whole += (whole.empty() ? "{\"" : ",\"") + member + "\":" + json;
    return whole + "}";
}

}  // namespace

Players::Players(Database& in) : database(in) {
    database.run("CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY AUTOINCREMENT, device)");
    // Begins with nine digits, since the game shows ids in three groups of three.
    database.run(
        "INSERT INTO sqlite_sequence (name, seq) SELECT 'player', 100000000 "
        "WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')");
    database.run(
        "CREATE TABLE IF NOT EXISTS state (player INTEGER, member TEXT, json, PRIMARY KEY (player, member)) "
        "WITHOUT ROWID");
    // Members that this version could not read, as they were stored.
    database.run("CREATE TABLE IF NOT EXISTS set_aside (player INTEGER, member TEXT, json)");
    database.run("CREATE TABLE IF NOT EXISTS takeover (player INTEGER PRIMARY KEY, code, misses INTEGER)");
    database.run("CREATE TABLE IF NOT EXISTS next_device (player INTEGER PRIMARY KEY, device)");
}

int Players::add(const std::string& uuid) {
    database.run("INSERT INTO player (device) VALUES (?)", Secrets::hash(uuid));
    int id = int(database.lastId());
    GameData::INSTANCE = make<GameData>();
    NewPlayer::make(id);
    live[id].state = GameData::INSTANCE;
    return id;
}

bool Players::authenticate(int id, const std::string& uuid) {
    std::string device = Secrets::hash(uuid);
    if (database.ask("SELECT 1 FROM player WHERE id = ? AND device = ?", id, device).next()) return true;
    if (!database.ask("SELECT 1 FROM next_device WHERE player = ? AND device = ?", id, device).next())
        return false;
    database.run("UPDATE player SET device = ? WHERE id = ?", device, id);
    database.run("DELETE FROM next_device WHERE player = ?", id);
    database.run("DELETE FROM takeover WHERE player = ?", id);
    return true;
}

bool Players::exists(int id) { return database.ask("SELECT 1 FROM player WHERE id = ?", id).next(); }

std::vector<std::string> Players::uuidHashesOf(int id) {
    std::vector<std::string> hashes;
    auto rows = database.ask(
        "SELECT device FROM player WHERE id = ? UNION SELECT device FROM next_device WHERE player = ?", id,
        id);
    while (rows.next()) hashes.push_back(rows.text(0));
    return hashes;
}

std::string Players::makeTakeoverCode(int id) {
    constexpr int LENGTH = 8;
    std::string code = Secrets::randomText(LENGTH);
    database.run("REPLACE INTO takeover VALUES (?, ?, 0)", id, Secrets::hash(code));
    return code;
}

bool Players::isTakeoverUsedUp(int id) {
    return database.ask("SELECT 1 FROM takeover WHERE player = ? AND misses >= ?", id, MOST_MISSES).next();
}
bool Players::isTakeoverCode(int id, const std::string& code) {
    return database
        .ask("SELECT 1 FROM takeover WHERE player = ? AND misses < ? AND code = ?", id, MOST_MISSES,
             Secrets::hash(capitals(code)))
        .next();
}

std::string Players::takeOver(int id, const std::string& code) {
    if (!isTakeoverCode(id, code)) {
        database.run("UPDATE takeover SET misses = misses + 1 WHERE player = ?", id);
        return "";
    }
    std::string uuid = Secrets::randomText(32);
    database.run("REPLACE INTO next_device VALUES (?, ?)", id, Secrets::hash(uuid));
    return uuid;
}

Ref<GameData> Players::get(int id) {
    auto known = live.find(id);
    if (known == live.end()) known = live.emplace(id, read(id)).first;
    return known->second.state;
}

Players::Live Players::read(int id) {
    Live player{make<GameData>(), {}, {}};
    auto rows = database.ask("SELECT member, json FROM state WHERE player = ?", id);
    while (rows.next()) player.stored[rows.text(0)] = rows.text(1);
    for (const Field& field : typeOf<GameData>.fields) {
        auto text = player.stored.find(field.name);
        if (text == player.stored.end()) continue;
        std::string misfit = misfitIn(text->second, *player.state, field);
        if (misfit.empty()) continue;
        logWarning("Not all of " + text->first + " of player " + std::to_string(id) +
                   " can be read: " + misfit);
        player.unread.push_back(text->first);
    }
    int seen = std::atoi(player.stored[VERSION].c_str());
    if (seen < PLAYER_MIGRATIONS.version())
        PLAYER_MIGRATIONS.run(*player.state, seen, wholeOf(player.stored));
    return player;
}

void Players::save(int id) {
    Live& player = live.at(id);
    for (const std::string& member : player.unread)
        database.run("INSERT INTO set_aside SELECT * FROM state WHERE player = ? AND member = ?", id, member);
    player.unread.clear();
    for (const Field& field : typeOf<GameData>.fields)
        if (isStored(field.name))
            store(id, player, field.name, toJson(memberOf(*player.state, field), *field.type));
    store(id, player, VERSION, std::to_string(PLAYER_MIGRATIONS.version()));
}

void Players::store(int id, Live& player, const std::string& member, const std::string& json) {
    std::string& stored = player.stored[member];
    if (stored == json) return;
    database.run("REPLACE INTO state (player, member, json) VALUES (?, ?, ?)", id, member, json);
    stored = json;
}

void Players::dropCache() { live.clear(); }
