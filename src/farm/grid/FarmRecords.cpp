#include "farm/grid/FarmRecords.h"

#include "core/records/ProductionData.h"
#include "core/tables/CharaDressHolder.h"

int FarmRecords::DressOf(int charaId) const {
    const CharaDressHolder& dresses = *CharaDressHolder::INSTANCE;
    if (List<int> selected = SelectedDresses())
        for (int id : selected)
            if (Ref<CharaDress> dress = dresses.FindById(id); dress && dress->chara_id == charaId) return id;
    Ref<CharaDress> usual = dresses.FindDefaultCharaDressOf(charaId);
    return usual ? usual->id : 0;
}

Ref<ProductionData> FarmRecords::AtCell(const List<Ref<ProductionData>>& records, int x, int y) {
    return records.find([x, y](const Ref<ProductionData>& each) { return each->x == x && each->y == y; });
}
