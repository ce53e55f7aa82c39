#include "farm/FarmRecords.h"

#include "core/records/ProductionData.h"

Ref<ProductionData> FarmRecords::AtCell(const List<Ref<ProductionData>>& records, int x, int y) {
    return records.find([x, y](const Ref<ProductionData>& each) { return each->x == x && each->y == y; });
}
