#pragma once

#include "Database.h"
#include "engine/base/List.h"

struct FarmAction;

// Which edits of the farm have come already. A device sends those of an earlier session again when its disk
// was too full to note that they had left, or when it was restored from a copy. Each run of the game sends
// its own in their order, so the last one tells of all before it.
class DoneEdits {
public:
    explicit DoneEdits(Database& in);
    List<Ref<FarmAction>> takeNew(int player,
                                  const List<Ref<FarmAction>>& edits);  // they are known from now on

private:
    bool isNew(int player, const FarmAction& edit);

    Database& database;
};
