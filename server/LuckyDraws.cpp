/*
 * Keeps one draw per player in a database table, to be used up once for its second prize.
 */
#include "LuckyDraws.h"

LuckyDraws::LuckyDraws(Database& in) : database(in) {
    database.run(
        "CREATE TABLE IF NOT EXISTS lucky_draw (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER UNIQUE, "
        "prize INTEGER)");
}

int LuckyDraws::add(int player, int prize) {
    // As player is UNIQUE, this deletes the older row, and AUTOINCREMENT gives a fresh id, so the
    // old id finds nothing.
    database.run("REPLACE INTO lucky_draw (player, prize) VALUES (?, ?)", player, prize);
    return int(database.lastId());
}

int LuckyDraws::takeSecond(int player, int id) {
    int prize = 0;
    if (auto draw = database.ask("SELECT prize FROM lucky_draw WHERE id = ? AND player = ?", id, player);
        draw.next())
        prize = int(draw.number(0));
    database.run("DELETE FROM lucky_draw WHERE id = ? AND player = ?", id, player);
    return prize;
}
