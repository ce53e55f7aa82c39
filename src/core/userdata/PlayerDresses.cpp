/*
 * Decides which dresses a character can wear, and records those bought, rented, given and put on,
 * in the one DressData record of GameData. HasCharaDress() answers for ownership and the rental
 * records for rents; IsAvailableCharaDress() joins the two for WearCharaDress(). A rental record
 * is not deleted here when its time ends or the dress is bought, so later prices and jewels paid
 * back still depend on it. The end of a rent doesn't undress the character by itself:
 * TakeOffEndedRental() does, and it has to run before the dress becomes owned or gets a new end
 * time.
 */
#include "core/userdata/PlayerDresses.h"

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/SettingHolder.h"

static DressData& data() { return *GameData::INSTANCE->dressData; }
static Ref<CharaDress> dressOf(int id) { return CharaDressHolder::INSTANCE->FindById(id); }

// An id missing from the tables is not owned, even if it is stored in dressIds. WearCharaDress()
// relies on this: once a dress is available, dressOf(id) is not null.
bool PlayerDresses::HasCharaDress(int id) {
    Ref<CharaDress> dress = dressOf(id);
    return dress && (dress->is_default_dress || (data().dressIds && data().dressIds.has(id)));
}
void PlayerDresses::AddCharaDress(int id) {
    if (HasCharaDress(id)) return;
    // Must come before the id is stored: once HasCharaDress() is true, TakeOffEndedRental()
    // returns early and the ended rental would stay on the character.
    TakeOffEndedRental(id, CommonUtil::DeviceTime());
    List<int>& owned = data().dressIds;
    if (!owned) owned = {};
    if (!owned.has(id)) owned.add(id);  // HasCharaDress() doesn't know dresses that have left the tables
    EventList::Raise(&EventList::OnCharaDressAdd);
}

// Invalid means that the reserved id is not in the tables, or that the dress is owned already and
// a payment would add nothing.
bool PlayerDresses::HasInvalidPurchaseReservationCharaDress() {
    int id = data().inProgressDressID;
    return !dressOf(id) || HasCharaDress(id);
}
Ref<UpdatedStatus> PlayerDresses::AddReservedCharaDressAndJewelbackIfNeeded() {
    int id = data().inProgressDressID;
    AddCharaDress(id);
    // The rental record outlives the purchase, so it is still found after AddCharaDress(). A rent
    // that has ended earns the jewels back as well.
    if (GetRentalCharaDressData(id))
        UserDataManager::AddFreeJewel(setting("chara_dress_purchase_rental_jewelback"));
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateCharaDress(id);
    return status;
}

Ref<RentalCharaDress> PlayerDresses::GetRentalCharaDressData(int id) {
    if (!data().dressRentals) return nullptr;
    return data().dressRentals.find(
        [id](const Ref<RentalCharaDress>& rental) { return rental->dressId == id; });
}
bool PlayerDresses::IsRentingCharaDress(int id, std::int64_t now) {
    Ref<RentalCharaDress> rental = GetRentalCharaDressData(id);
    return rental && dressOf(id) && !rental->HasExpired(now) && !HasCharaDress(id);
}
bool PlayerDresses::IsAvailableCharaDress(int id, std::int64_t now) {
    return HasCharaDress(id) || IsRentingCharaDress(id, now);
}

List<Ref<CharaDress>> PlayerDresses::GetAllAvailableCharaDresses(std::int64_t now) {
    List<Ref<CharaDress>> available;
    // Goes by the rows of characters, so a dress whose character has no row is left out.
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->rows)
        for (const Ref<CharaDress>& dress : CharaDressHolder::INSTANCE->FindByCharaId(chara->id))
            if (IsAvailableCharaDress(dress->id, now)) available.add(dress);
    return available;
}
List<Ref<CharaDress>> PlayerDresses::GetPurchasableDontHaveAllDresses(std::int64_t now) {
    List<Ref<CharaDress>> missing;
    for (const Ref<CharaDress>& dress : CharaDressShopHolder::INSTANCE->FindAllShopLineupDresses(now))
        if (!HasCharaDress(dress->id)) missing.add(dress);
    return missing;
}

// ---- Prices and rents

int PlayerDresses::GetCharaDressJewelPurchaseCost(int id) {
    // A rental record gives the discount whether the rent is running or over: with a cost of 300
    // and a discount of 50, the dress costs 250 after one rent.
    return setting("chara_dress_buy_jewel_cost") -
           (GetRentalCharaDressData(id) ? setting("chara_dress_buy_jewel_rental_discount") : 0);
}
Ref<DressRentalPromotion> PlayerDresses::FindDressRentalPromotion(int id, std::int64_t now) {
    return GameData::INSTANCE->dressRentalPromotionData->dressRentalPromotions.find(
        [id, now](const Ref<DressRentalPromotion>& each) {
            return each->IsHolding(now) && each->dressIDs.has(id);
        });
}
int PlayerDresses::GetCharaDressJewelRentalCost(int id, std::int64_t now) {
    Ref<DressRentalPromotion> promotion = FindDressRentalPromotion(id, now);
    // The promotion's price replaces the usual one without comparing them.
    return promotion ? promotion->jewel : setting("chara_dress_rental_jewel_cost");
}
void PlayerDresses::RentCharaDress(int id, std::int64_t now) {
    // Needs the old end time: after the renewal below the rental would no longer count as ended,
    // and the dress would stay on.
    TakeOffEndedRental(id, now);
    Ref<RentalCharaDress> rental = GetRentalCharaDressData(id);
    if (!data().dressRentals) data().dressRentals = {};
    if (!rental) rental = data().dressRentals.add(make<RentalCharaDress>());
    rental->dressId = id;
    // Counts from now, not from the old end: renting again with 5 days left gives 15 days, not 20.
    rental->endTime = now + RENT_CHARA_DRESS_LIMITED_DAY;
    rental->isChecked = false;
}
Ref<RentalCharaDress> PlayerDresses::FindEndedRental(std::int64_t now) {
    if (!data().dressRentals) return nullptr;
    return data().dressRentals.find([now](const Ref<RentalCharaDress>& rental) {
        return rental->ShouldShowExpirationNotification(now) && dressOf(rental->dressId) &&
               !HasCharaDress(rental->dressId);
    });
}
void PlayerDresses::TakeOffEndedRental(int id, std::int64_t now) {
    Ref<RentalCharaDress> rental = GetRentalCharaDressData(id);
    // IsBeingWornCharaDress() is false for a dress that isn't in the tables, so dressOf(id) below
    // is not null.
    if (!rental || !rental->HasExpired(now) || !IsBeingWornCharaDress(id) || HasCharaDress(id)) return;
    if (Ref<CharaDress> usual = CharaDressHolder::INSTANCE->FindDefaultCharaDressOf(dressOf(id)->chara_id))
        WearCharaDress(usual->id, now);
}

// ---- What is worn
int PlayerDresses::GetSelectedCharaDressOf(int charaId) {
    // One list holds the choices for different characters, so the character of an id is looked up.
    // Rents aren't checked here: an ended one counts as worn until it is taken off.
    if (data().selectedDressIds)
        for (int id : data().selectedDressIds)
            if (Ref<CharaDress> dress = dressOf(id); dress && dress->chara_id == charaId) return id;
    Ref<CharaDress> usual = CharaDressHolder::INSTANCE->FindDefaultCharaDressOf(charaId);
    return usual ? usual->id : 0;
}
bool PlayerDresses::IsBeingWornCharaDress(int id) {
    Ref<CharaDress> dress = dressOf(id);
    return dress && GetSelectedCharaDressOf(dress->chara_id) == id;
}
bool PlayerDresses::WearCharaDress(int id, std::int64_t now) {
    if (!IsAvailableCharaDress(id, now) || IsBeingWornCharaDress(id)) return false;
    // Replaces the choice of this character and keeps the others: with 3 and 8 worn, putting on 5
    // of the same character as 8 gives {5, 3}, sorted to {3, 5}. Ids that have left the tables are
    // dropped.
    List<int> worn{id};
    if (data().selectedDressIds)
        for (int other : data().selectedDressIds)
            if (Ref<CharaDress> dress = dressOf(other); dress && dress->chara_id != dressOf(id)->chara_id)
                worn.add(other);
    worn.sort([](int a, int b) { return a < b; });
    data().selectedDressIds = worn;
    return true;
}

// ---- Presents and picnics
List<Ref<DressPresent>> PlayerDresses::GetEnabledDressPresents(std::int64_t now) {
    List<Ref<DressPresent>> enabled;
    if (data().dressPresents)
        for (const Ref<DressPresent>& present : data().dressPresents)
            if (present->CanReceive(now)) enabled.add(present);
    return enabled;
}
bool PlayerDresses::TakeDressPresent(const Ref<DressPresent>& present, int dressId) {
    if (present->isReceived) return false;
    if (dressId) {
        if (!dressOf(dressId) || !present->ContainsPresentCharaDress(dressId) || HasCharaDress(dressId))
            return false;
        AddCharaDress(dressId);
    } else {
        if (!present->alternativeJewel) return false;
        UserDataManager::AddFreeJewel(present->alternativeJewel);
    }
    // Reached only after something was given, so a refused choice leaves the present open for
    // another try.
    present->isReceived = true;
    return true;
}
bool PlayerDresses::IsPicnicBonusCharaDress(int id) {
    if (!UserDataManager::IsPicnicEnabled()) return false;
    Ref<PicnicEventType> picnic =
        PicnicEventTypeHolder::INSTANCE->FindById(UserDataManager::GetPicnicEventTypeId());
    return picnic && picnic->IsBonusDressId(id);
}
