#pragma once

#include "core/records/PresentType.h"
#include "core/tables/BaseHolder.h"

// Something that the shop gives for recycle points, on one day of the week or on all.
struct RecycleShopJson {
    static constexpr int EVERY_DAY = 7;  // value of `dow`
    int id = 0;
    bool can_be_shown = false;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
    int recycle_point = 0;
    int discount = 0;  // percent
    int order = 0;
    int dow = 0;  // day of the week; 0: Sunday
    int stock_per_week = 0;
    int show_from = 0;   // nothing reads it
    int show_until = 0;  // nothing reads it

    int GetRecyclePointCost() const;
};

class RecycleShopHolder : public BaseHolder<RecycleShopHolder, RecycleShopJson> {
public:
    List<Ref<RecycleShopJson>> FindByDow(int dow) const;

private:
    void AfterLoadProcess() override;
};
