#include "DoneEdits.h"

#include "engine/base/Log.h"
#include "net/wire/FarmApi.h"

DoneEdits::DoneEdits(Database& in) : database(in) {
    database.run(
        "CREATE TABLE IF NOT EXISTS done_edit (player INTEGER, run INTEGER, last INTEGER, "
        "PRIMARY KEY (player, run)) WITHOUT ROWID");
}

List<Ref<FarmAction>> DoneEdits::takeNew(int player, const List<Ref<FarmAction>>& edits) {
    List<Ref<FarmAction>> fresh;
    for (const Ref<FarmAction>& edit : edits) {
        if (isNew(player, *edit))
            fresh.add(edit);
        else
            logInfo(edit->type + " has come before");
    }
    return fresh;
}

bool DoneEdits::isNew(int player, const FarmAction& edit) {
    if (!edit.run) return true;  // from an older version of the game, which doesn't number its edits
    return database
        .ask(
            "INSERT INTO done_edit VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET last = excluded.last "
            "WHERE excluded.last > last RETURNING 1",
            player, edit.run, edit.number)
        .next();
}
