#include "DressCalendar.h"

#include "Rules.h"
#include "ServerTable.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/DateTime.h"

struct DressPresentRow {
    int id = 0;  // the month, 1 to 12
    List<int> dresses;
    int jewel = 0;
};
struct DressRentalPromotionRow {
    List<int> dresses;
    int jewel = 0;
};
FIELDS(DressPresentRow, id, dresses, jewel)
FIELDS(DressRentalPromotionRow, dresses, jewel)
FIELDS(ServerTable<DressPresentRow>, rows)
FIELDS(ServerTable<DressRentalPromotionRow>, rows)

namespace {

constexpr std::int64_t WEEK = 7 * CommonUtil::DAY;
constexpr std::int64_t FIRST_FRIDAY = CommonUtil::DAY;  // 1970 began on a Thursday

Ref<DressPresent> presentOf(const DateTime& month, int id) {
    Ref<DressPresentRow> row =
        ServerTable<DressPresentRow>::read("dress_present").find([&month](const Ref<DressPresentRow>& each) {
            return each->id == month.month;
        });
    if (!row) return nullptr;
    DateTime next = month.month == 12 ? DateTime{month.year + 1, 1} : DateTime{month.year, month.month + 1};
    Ref<DressPresent> present = make<DressPresent>();
    present->dressPresentId = id;
    present->startTime = utcMoment(month) - CommonUtil::JST_OFFSET;
    present->endTime = utcMoment(next) - CommonUtil::JST_OFFSET;
    present->alternativeJewel = row->jewel;
    auto dress = [&row](int place) { return place < row->dresses.size() ? row->dresses[place] : 0; };
    present->dressId1 = dress(0);
    present->dressId2 = dress(1);
    present->dressId3 = dress(2);
    present->dressId4 = dress(3);
    if (Ref<Localize> title = Rules::textsOf("dress_present_" + std::to_string(row->id))) {
        present->messageJa = title->ja;
        present->messageEn = title->en;
        present->messageZhTw = title->zh_tw;
    }
    return present;
}

void refreshPresent(std::int64_t inJapan) {
    constexpr int FIRST_LEVEL = 5;  // until then, players have enough to learn
    if (UserDataManager::GetLevel() < FIRST_LEVEL) return;
    DateTime today = utcDate(inJapan);
    int id = today.year * 100 + today.month;
    DressData& dresses = *GameData::INSTANCE->dressData;
    if (dresses.ContainsDressPresentId(id)) return;
    dresses.dressPresents = {};
    if (Ref<DressPresent> present = presentOf({today.year, today.month}, id))
        dresses.dressPresents.add(present);
}

void refreshPromotion(std::int64_t inJapan) {
    constexpr std::int64_t LENGTH = 3 * CommonUtil::DAY;
    DressRentalPromotionData& data = *GameData::INSTANCE->dressRentalPromotionData;
    std::int64_t week = (inJapan - FIRST_FRIDAY) / WEEK, friday = week * WEEK + FIRST_FRIDAY;
    if (inJapan >= friday + LENGTH) {
        data.dressRentalPromotions = {};
        return;
    }
    if (data.GetDressRentalPromotionIds().has(int(week))) return;
    auto rows = ServerTable<DressRentalPromotionRow>::read("dress_rental_promotion");
    const DressRentalPromotionRow& row = *rows[int(week % rows.size())];
    Ref<DressRentalPromotion> promotion = make<DressRentalPromotion>();
    promotion->id = int(week);
    promotion->dressIDs = row.dresses;
    promotion->jewel = row.jewel;
    promotion->startTime = friday - CommonUtil::JST_OFFSET;
    promotion->endTime = promotion->startTime + LENGTH;
    data.dressRentalPromotions = {promotion};
}

}  // namespace

void DressCalendar::refresh() {
    std::int64_t inJapan = CommonUtil::DeviceTime() + CommonUtil::JST_OFFSET;
    refreshPresent(inJapan);
    refreshPromotion(inJapan);
}
