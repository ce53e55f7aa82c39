#pragma once

#include "Database.h"
#include "engine/base/List.h"

struct FarmAction;

// Remembers which edits of the farm were already done, so that none is done twice. A device sends edits of
// an earlier session again when its disk was too full to note that they had left, or when it was restored
// from a backup. Each run of the game numbers its edits and sends them in order, so the last number of each
// run is enough.
class DoneEdits {
public:
    explicit DoneEdits(Database& in);
    // The edits that haven't come before. They count as done from now on.
    List<Ref<FarmAction>> takeNew(int player, const List<Ref<FarmAction>>& edits);

private:
    bool isNew(int player, const FarmAction& edit);

    Database& database;
};
