#include "core/tables/RecycleShopHolder.h"

#include "engine/base/Fields.h"

FIELDS(RecycleShopJson, id, can_be_shown, present_type, present_id_in_type, present_count, recycle_point,
       discount, order, dow, stock_per_week, show_from, show_until)
FIELDS(RecycleShopHolder, rows)

// Computed in single precision, which decides how the cost is rounded.
int RecycleShopJson::GetRecyclePointCost() const {
    if (!discount) return recycle_point;
    return int(float(recycle_point) + float(discount) / -100 * float(recycle_point));
}

List<Ref<RecycleShopJson>> RecycleShopHolder::FindByDow(int dow) const {
    List<Ref<RecycleShopJson>> offers;
    for (const Ref<RecycleShopJson>& offer : rows)
        if (offer->can_be_shown && (offer->dow == dow || offer->dow == RecycleShopJson::EVERY_DAY))
            offers.add(offer);
    return offers;
}

void RecycleShopHolder::AfterLoadProcess() {
    SortRows(&RecycleShopJson::order);
    IndexById();
}
