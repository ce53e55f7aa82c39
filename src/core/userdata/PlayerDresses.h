#pragma once

#include <cstdint>

#include "engine/base/List.h"

struct CharaDress;
struct DressPresent;
struct DressRentalPromotion;
struct RentalCharaDress;
struct UpdatedStatus;

// Who wears what, what there is to wear, and for how much. A default dress counts as owned; a rented one can
// be worn until its time is over. See UserDataManager.
class PlayerDresses {
public:
    static constexpr std::int64_t RENT_CHARA_DRESS_LIMITED_DAY = 15 * 86400000ll;

    static bool HasCharaDress(int id);
    static void AddCharaDress(int id);
    // All dresses are one product of the platform's store; which one a payment is for was reserved before.
    static bool HasInvalidPurchaseReservationCharaDress();
    static Ref<UpdatedStatus> AddReservedCharaDressAndJewelbackIfNeeded();  // pays jewels back for a rent
    static Ref<RentalCharaDress> GetRentalCharaDressData(int id);           // null if it was never rented
    static bool IsRentingCharaDress(int id, std::int64_t now);              // false if the player owns it
    static bool IsAvailableCharaDress(int id, std::int64_t now);            // owned or rented
    static List<Ref<CharaDress>> GetAllAvailableCharaDresses(std::int64_t now);  // character by character
    static List<Ref<CharaDress>> GetPurchasableDontHaveAllDresses(std::int64_t now);

    // Prices are in jewels.
    static int GetCharaDressJewelPurchaseCost(int id);  // less if the player has ever rented the dress
    static int GetCharaDressJewelRentalCost(int id, std::int64_t now);
    static Ref<DressRentalPromotion> FindDressRentalPromotion(int id, std::int64_t now);  // null: none
    static void RentCharaDress(int id, std::int64_t now);
    static Ref<RentalCharaDress> FindEndedRental(std::int64_t now);  // not yet told to the player
    // If the character still wears this dress although its rent is over, puts the default one on. Buying or
    // renting the dress again does so first: it is worn only when the player puts it on again.
    static void TakeOffEndedRental(int id, std::int64_t now);

    static int GetSelectedCharaDressOf(int charaId);  // the default one unless another was chosen
    static bool IsBeingWornCharaDress(int id);
    static bool WearCharaDress(int id, std::int64_t now);  // false if it can't, or is worn already

    static List<Ref<DressPresent>> GetEnabledDressPresents(std::int64_t now);  // that can be taken
    // Takes one of the present's dresses, or its jewels if `dressId` is 0. False if that can't be taken.
    static bool TakeDressPresent(const Ref<DressPresent>& present, int dressId);
    static bool IsPicnicBonusCharaDress(int id);  // for the current picnic
};
