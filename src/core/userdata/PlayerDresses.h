#pragma once

#include <cstdint>

#include "engine/base/List.h"

struct CharaDress;
struct DressPresent;
struct RentalCharaDress;
struct UpdatedStatus;

// Who wears what, and what there is to wear. A default dress counts as owned; a rented one can be worn until
// its time is over. See UserDataManager.
class PlayerDresses {
public:
    static bool HasCharaDress(int id);
    static void AddCharaDress(int id);
    // All dresses are one product of the platform's store; which one a payment is for was reserved before.
    static bool HasInvalidPurchaseReservationCharaDress();
    static Ref<UpdatedStatus> AddReservedCharaDressAndJewelbackIfNeeded();  // jewels: for having rented it
    static Ref<RentalCharaDress> GetRentalCharaDressData(int id);           // null if it was never rented
    static bool IsRentingCharaDress(int id, std::int64_t now);              // and doesn't own it
    static bool IsAvailableCharaDress(int id, std::int64_t now);            // owned or rented
    static List<Ref<CharaDress>> GetAllAvailableCharaDresses(std::int64_t now);  // character by character
    static List<Ref<CharaDress>> GetPurchasableDontHaveAllDresses(std::int64_t now);

    static int GetSelectedCharaDressOf(int charaId);  // the default one unless another was chosen
    static bool IsBeingWornCharaDress(int id);
    static bool WearCharaDress(int id, std::int64_t now);  // false if it can't, or is worn already

    static List<Ref<DressPresent>> GetEnabledDressPresents(std::int64_t now);  // that can be taken
};
