#pragma once

#include "core/records/QuestType.h"
#include "engine/base/List.h"

class CropDecoObject;

// Harvests crops, one after the other while the finger sweeps over them. They count for quests when
// the finger is lifted.
class CropHarvest {
public:
    bool Harvest(CropDecoObject& crop);  // false, with a message, when the warehouse has no room
    void FlushQueuedQuestEvents();

private:
    struct QuestEvent {
        QuestType type;
        int code = 0, amount = 0;
    };
    List<QuestEvent> queuedQuestEvents;
};
