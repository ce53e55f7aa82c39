#pragma once

#include "core/tables/BaseHolder.h"

// One page of narration, which no character speaks. Its words are the texts "narration_title_" and
// "narration_content_" + id.
struct Narration {
    int id = 0;
    int narraion_group_id = 0;  // the data spells it so
};

class NarrationHolder : public BaseHolder<NarrationHolder, Narration> {
public:
    List<Ref<Narration>> GetSortedGroup(int groupId) const { return groups.Get(groupId); }

private:
    void AfterLoadProcess() override;
    RowGroups<Narration> groups;
};
