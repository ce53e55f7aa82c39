#include "core/records/DressData.h"

#include "engine/base/Fields.h"

FIELDS(DressPresent, dressPresentId, alternativeJewel, dressId1, dressId2, dressId3, dressId4, startTime,
       endTime, isReceived, messageEn, messageJa, messageZhTw)
FIELDS(RentalCharaDress, dressId, endTime, isChecked)
FIELDS(DressData, dressPresents, inProgressDressID, dressIds, selectedDressIds, dressRentals)
FIELDS(DressRentalPromotion, dressIDs, startTime, endTime, id, jewel)
FIELDS(DressRentalPromotionData, dressRentalPromotions)

bool DressPresent::ContainsPresentCharaDress(int dressId) const {
    return dressId == dressId1 || dressId == dressId2 || dressId == dressId3 || dressId == dressId4;
}
const std::string& DressPresent::GetTitle(Lang lang) const {
    return lang == Lang::ZH_TW ? messageZhTw : lang == Lang::JA ? messageJa : messageEn;
}
bool DressData::ContainsDressPresentId(int id) const {
    return dressPresents && dressPresents.find([id](const Ref<DressPresent>& present) {
        return present->dressPresentId == id;
    });
}
Set<int> DressRentalPromotionData::GetDressRentalPromotionIds() const {
    Set<int> ids;
    if (dressRentalPromotions)
        for (const Ref<DressRentalPromotion>& promotion : dressRentalPromotions) ids.add(promotion->id);
    return ids;
}
