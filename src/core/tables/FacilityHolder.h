#pragma once

#include "core/tables/BaseHolder.h"

// What a further copy of a husbandry facility costs, by the number of copies already owned. Logins don't
// bring this table: it always is the app's own.
struct Facility {
    int id = 0;
    int deco_id = 0;
    int additional_times = 0;
    int unlock_lv = 0;
    int unlock_jewel_num = 0;
};

class FacilityHolder : public BaseHolder<FacilityHolder, Facility> {
public:
    List<Ref<Facility>> FindByDecoId(int decoId) const { return decos.Get(decoId); }

private:
    void AfterLoadProcess() override;
    RowGroups<Facility> decos;
};
