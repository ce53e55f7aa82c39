#pragma once

#include "core/tables/BaseHolder.h"

// An area of 5 x 5 cells by which the farm grows. The id tells its corner: 1000000 + y x 1000 + x.
struct Expansion {
    static constexpr int EXPANSION_AREA_SIZE = 5;
    static constexpr int NO_BG_AREA_TYPE = 9999;  // value of `type`: the ground has no picture
    int id = 0;
    int deco_id = 0;                // stands there; the player gets it together with the area
    int type = 0;                   // which picture the unopened ground has
    int event_script_group_id = 0;  // plays when it is opened
    bool cant_unlock = false;
};

class ExpansionHolder : public BaseHolder<ExpansionHolder, Expansion> {
public:
    Ref<Expansion> FindByXY(int x, int y) const;  // of the area's corner
    int GetGridLimitXFromGridY(int gridY) const;  // last column that can be opened in this row, or 0

private:
    void AfterLoadProcess() override;
    Map<int, int> limitXByBand;
};
