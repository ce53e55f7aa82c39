#include "Sessions.h"

#include "Refusal.h"
#include "Secrets.h"

Sessions::Sessions(Database& in) : database(in) {
    database.run(
        "CREATE TABLE IF NOT EXISTS session (player INTEGER PRIMARY KEY, id UNIQUE, key, "
        "earlier_id UNIQUE, earlier_key, request, answer)");
}

Sessions::Visitor Sessions::find(const std::string& id, const std::string& request) {
    if (auto now = database.ask("SELECT player, key FROM session WHERE id = ?", id); now.next())
        return {int(now.number(0)), now.text(1), ""};
    auto earlier =
        database.ask("SELECT player, earlier_key, request, answer FROM session WHERE earlier_id = ?", id);
    if (!earlier.next()) throw Refusal(Refusal::NO_SESSION, "the session is unknown or over", 401);
    if (earlier.text(2) != Secrets::hash(request))
        throw Refusal(Refusal::NO_SESSION, "the session has gone on since", 401);
    return {int(earlier.number(0)), earlier.text(1), earlier.text(3)};
}

Sessions::Keys Sessions::newKeys() const { return {Secrets::randomText(32), Secrets::randomBytes(32)}; }

Sessions::Keys Sessions::begin(int playerId) {
    Keys keys = newKeys();
    database.run("REPLACE INTO session (player, id, key) VALUES (?, ?, ?)", playerId, keys.id, keys.key);
    return keys;
}

void Sessions::renew(int playerId, const Keys& next, const std::string& request, const std::string& answer) {
    database.run(
        "UPDATE session SET earlier_id = id, earlier_key = key, id = ?, key = ?, request = ?, answer = ? "
        "WHERE player = ?",
        next.id, next.key, Secrets::hash(request), answer, playerId);
}
