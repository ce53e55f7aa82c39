#include "core/userdata/PlayerDresses.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/SettingHolder.h"

static DressData& data() { return *GameData::INSTANCE->dressData; }
static Ref<CharaDress> dressOf(int id) { return CharaDressHolder::INSTANCE->FindById(id); }

bool PlayerDresses::HasCharaDress(int id) {
    Ref<CharaDress> dress = dressOf(id);
    return dress && (dress->is_default_dress || (data().dressIds && data().dressIds.has(id)));
}
void PlayerDresses::AddCharaDress(int id) {
    if (HasCharaDress(id)) return;
    List<int>& owned = data().dressIds;
    if (!owned) owned = {};
    if (!owned.has(id)) owned.add(id);
}

bool PlayerDresses::HasInvalidPurchaseReservationCharaDress() {
    int id = data().inProgressDressID;
    return !dressOf(id) || HasCharaDress(id);
}
Ref<UpdatedStatus> PlayerDresses::AddReservedCharaDressAndJewelbackIfNeeded() {
    int id = data().inProgressDressID;
    AddCharaDress(id);
    if (GetRentalCharaDressData(id))
        UserDataManager::AddFreeJewel(
            SettingHolder::INSTANCE->FindValueByKey("chara_dress_purchase_rental_jewelback"));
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

int PlayerDresses::GetSelectedCharaDressOf(int charaId) {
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
    List<int> worn{id};
    if (data().selectedDressIds)
        for (int other : data().selectedDressIds)
            if (Ref<CharaDress> dress = dressOf(other); dress && dress->chara_id != dressOf(id)->chara_id)
                worn.add(other);
    worn.sort([](int a, int b) { return a < b; });
    data().selectedDressIds = worn;
    return true;
}

List<Ref<DressPresent>> PlayerDresses::GetEnabledDressPresents(std::int64_t now) {
    List<Ref<DressPresent>> enabled;
    if (data().dressPresents)
        for (const Ref<DressPresent>& present : data().dressPresents)
            if (present->CanReceive(now)) enabled.add(present);
    return enabled;
}
