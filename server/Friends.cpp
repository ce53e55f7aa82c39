/*
 * Keeps what players have to do with each other in tables with one row for each ordered pair, and
 * their last login and level in another. Writing a pair again replaces its row, except in
 * followBack. Followers and followed are the same rows read from either side, and lists are sorted
 * with the help of the logins.
 */
#include "Friends.h"

#include <algorithm>

#include "core/CommonUtil.h"

namespace {

// By Friends::Order. A request without one has 0.
constexpr const char* orders[] = {"since DESC", "since DESC", "since", "login",
                                  "login DESC", "level DESC", "level"};

List<int> idsIn(Database::Rows rows) {
    List<int> ids;
    while (rows.next()) ids.add(int(rows.number(0)));
    return ids;
}

}  // namespace

Friends::Friends(Database& in) : database(in) {
    database.run(
        "CREATE TABLE IF NOT EXISTS presence (player INTEGER PRIMARY KEY, level INTEGER, login INTEGER)");
    database.run(
        "CREATE TABLE IF NOT EXISTS follow (player INTEGER, other INTEGER, since INTEGER, "
        "PRIMARY KEY (player, other)) WITHOUT ROWID");
    // The day isn't part of the key, so a new like overwrites the day of the previous one.
    database.run(
        "CREATE TABLE IF NOT EXISTS liked (player INTEGER, other INTEGER, day INTEGER, "
        "PRIMARY KEY (player, other)) WITHOUT ROWID");
    database.run(
        "CREATE TABLE IF NOT EXISTS visit (player INTEGER, other INTEGER, at INTEGER, "
        "PRIMARY KEY (player, other)) WITHOUT ROWID");
}

void Friends::noteLogin(int player, int level, std::int64_t at) {
    // The level is the one at this login; lists sorted by level use it until the next.
    database.run("REPLACE INTO presence VALUES (?, ?, ?)", player, level, at);
}
std::int64_t Friends::lastLogin(int player) {
    auto presence = database.ask("SELECT login FROM presence WHERE player = ?", player);
    return presence.next() ? presence.number(0) : 0;
}

void Friends::follow(int player, int other, std::int64_t at) {
    // Following somebody again renews the time, which moves the pair to the front of the newest.
    database.run("REPLACE INTO follow VALUES (?, ?, ?)", player, other, at);
}
void Friends::unfollow(int player, int other) {
    database.run("DELETE FROM follow WHERE player = ? AND other = ?", player, other);
}
void Friends::followBack(int player, std::int64_t at) {
    // Swaps the columns: for player 3, the row (7, 3) brings (3, 7). Unlike REPLACE, IGNORE leaves
    // the time of those whom the player follows already.
    database.run("INSERT OR IGNORE INTO follow SELECT other, player, ? FROM follow WHERE other = ?", at,
                 player);
}
bool Friends::follows(int player, int other) {
    return database.ask("SELECT 1 FROM follow WHERE player = ? AND other = ?", player, other).next();
}
int Friends::countFollowed(int by) {
    auto count = database.ask("SELECT COUNT(*) FROM follow WHERE player = ?", by);
    // COUNT without GROUP BY yields exactly one row, even for nobody, so the result needs no
    // check.
    count.next();
    return int(count.number(0));
}
int Friends::countMutual(int player) {
    // A row (3, 7) counts for player 3 if (7, 3) exists, too.
    auto count = database.ask(
        "SELECT COUNT(*) FROM follow AS mine JOIN follow AS theirs "
        "ON theirs.player = mine.other AND theirs.other = mine.player WHERE mine.player = ?",
        player);
    count.next();
    return int(count.number(0));
}
int Friends::countFollowers(int of) {
    auto count = database.ask("SELECT COUNT(*) FROM follow WHERE other = ?", of);
    count.next();
    return int(count.number(0));
}

// No SQL comes from a request: `whom`, `of` and the orders are constants of this file.
List<int> Friends::list(const char* whom, const char* of, int player, int order, int offset, int count) {
    // `whom` is the column to list and `of` the one that must be the player. The LEFT JOIN keeps
    // players who have no presence; their login and level are NULL, which SQLite sorts before all
    // numbers.
    std::string sql = std::string("SELECT ") + whom +
                      " FROM follow LEFT JOIN presence ON presence.player = " + whom + " WHERE " + of +
                      " = ? ORDER BY " + orders[std::clamp(order, 0, int(LEVEL_ASCENDING))] +
                      ", since DESC LIMIT ? OFFSET ?";
    // A negative count would mean no limit to SQLite, so it becomes 0, and 100 is the most that
    // one call gets. The order is clamped above to stay within the array: 9 sorts like 6.
    return idsIn(database.ask(sql.c_str(), player, std::clamp(count, 0, 100), std::max(offset, 0)));
}
List<int> Friends::followed(int by, int order, int offset, int count) {
    return list("follow.other", "follow.player", by, order, offset, count);
}
List<int> Friends::followers(int of, int order, int offset, int count) {
    return list("follow.player", "follow.other", of, order, offset, count);
}

void Friends::like(int player, int other, std::int64_t at) {
    database.run("REPLACE INTO liked VALUES (?, ?, ?)", player, other, CommonUtil::JapanDay(at));
}
List<int> Friends::likedToday(int by) {
    // Likes of earlier days stay in the table but don't match today's number.
    return idsIn(database.ask("SELECT other FROM liked WHERE player = ? AND day = ?", by,
                              CommonUtil::JapanDay(CommonUtil::DeviceTime())));
}

void Friends::visit(int player, int other, std::int64_t at) {
    database.run("REPLACE INTO visit VALUES (?, ?, ?)", player, other, at);
}
List<int> Friends::lastMet(int by, int count) {
    // Visits in both directions are put together and grouped: if 3 visited 7 at 100 and 7 visited
    // 3 at 250, player 3 gets 7 once, placed by 250.
    return idsIn(
        database.ask("SELECT met FROM (SELECT other AS met, at FROM visit WHERE player = ? "
                     "UNION ALL SELECT player, at FROM visit WHERE other = ?) "
                     "GROUP BY met ORDER BY MAX(at) DESC LIMIT ?",
                     by, by, count));
}
List<int> Friends::anybodyBut(int player, int count) {
    // The table of players isn't created by this class, so it must exist before this is called.
    return idsIn(
        database.ask("SELECT id FROM player WHERE id != ? ORDER BY RANDOM() LIMIT ?", player, count));
}
