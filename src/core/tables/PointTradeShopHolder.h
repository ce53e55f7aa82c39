#pragma once

#include "core/records/PresentType.h"
#include "core/tables/BaseHolder.h"

// Something that the shop gives for points; the table stands in the order in which the shop shows it.
struct PointTradeShop {
    int id = 0;
    int point = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int count = 0;
    bool enabled = false;
    int order = 0;
    bool special_frame = false;  // nothing reads it
};

class PointTradeShopHolder : public BaseHolder<PointTradeShopHolder, PointTradeShop> {
    void AfterLoadProcess() override;
};
