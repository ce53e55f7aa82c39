#pragma once

#include <string>

#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/base/Set.h"

// A gift that the server announces: one of up to four dresses, or jewels instead.
struct DressPresent {
    int dressPresentId = 0;
    int alternativeJewel = 0;  // 0: no choice of jewels
    int dressId1 = 0, dressId2 = 0, dressId3 = 0, dressId4 = 0;
    std::int64_t startTime = 0, endTime = 0;
    bool isReceived = false;
    std::string messageEn, messageJa, messageZhTw;

    bool CanReceive(std::int64_t now) const { return !isReceived && startTime <= now && now < endTime; }
    bool ContainsPresentCharaDress(int dressId) const;
    const std::string& GetTitle(Lang lang) const;
};

enum class DressRentalPayment : int { JEWELS = 1, TICKET };

// A dress that was ever rented. The record stays when the rent has ended.
struct RentalCharaDress {
    int dressId = 0;
    std::int64_t endTime = 0;
    bool isChecked = false;  // the player has been told that it ended

    bool HasExpired(std::int64_t now) const { return endTime < now; }
    bool ShouldShowExpirationNotification(std::int64_t now) const { return !isChecked && HasExpired(now); }
};

// The characters' dresses. A character without a selected dress wears its default one, which always counts as
// owned and is never in `dressIds`.
struct DressData {
    List<Ref<DressPresent>> dressPresents;
    int inProgressDressID = 0;  // the next payment in the store is for this one
    List<int> dressIds;
    List<int> selectedDressIds;
    List<Ref<RentalCharaDress>> dressRentals;

    bool ContainsDressPresentId(int id) const;
};

// A while in which some dresses are cheaper to rent: for `jewel` each.
struct DressRentalPromotion {
    List<int> dressIDs;
    std::int64_t startTime = 0, endTime = 0;
    int id = 0;
    int jewel = 0;

    bool IsHolding(std::int64_t now) const { return startTime <= now && now < endTime; }
};
struct DressRentalPromotionData {
    List<Ref<DressRentalPromotion>> dressRentalPromotions;

    Set<int> GetDressRentalPromotionIds() const;
};
