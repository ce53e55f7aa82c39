#include "features/dresses/CharaDressDataManager.h"

#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/SettingHolder.h"
#include "features/dresses/DressList.h"
#include "net/NetworkManager.h"
#include "net/wire/DressApi.h"

using User = UserDataManager;

// ---- What is worn
void CharaDressDataManager::Wear(int dressId) {
    if (!User::WearCharaDress(dressId, CommonUtil::DeviceTime())) return;
    CharaDressUpdateReq request;
    request.dressId = dressId;
    NetworkManager::Instance()->Ask(Api::CharaDressUpdate, request);
    RefreshFarmCharaDisplayOf(dressId);
}

void CharaDressDataManager::RefreshFarmCharaDisplay(int charaId) {
    if (auto list = DressList::instance) list->RefreshCharaDressDisplayStateOf(charaId);
}

void CharaDressDataManager::RefreshFarmCharaDisplayOf(int dressId) {
    RefreshFarmCharaDisplay(CharaDressHolder::INSTANCE->FindById(dressId)->chara_id);
}

// ---- Bought and rented
void CharaDressDataManager::PurchaseCharaDressByJewel(int dressId) {
    int cost = User::GetCharaDressJewelPurchaseCost(dressId);
    if (User::HasCharaDress(dressId) || User::GetTotalJewel() < cost) return;
    User::UseJewel(cost);
    User::AddCharaDress(dressId);
    CharaDressPurchaseByJewelReq request;
    request.dressID = dressId;
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateCharaDress(dressId);
    request.updatedStatus = status->ConvertToHash();
    NetworkManager::Instance()->Ask(Api::CharaDressPurchaseByJewel, request);
    RefreshFarmCharaDisplayOf(dressId);
}

void CharaDressDataManager::RentCharaDressByRentalTicket(int dressId) {
    int ticket = setting("chara_dress_rental_ticket_item_id");
    std::int64_t now = CommonUtil::DeviceTime();
    if (User::IsAvailableCharaDress(dressId, now) || !User::UseItem(ticket, 1)) return;
    User::RentCharaDress(dressId, now);
    CharaDressRentalPurchaseReq request;
    request.dressID = dressId;
    request.rentalPurchaseMethod = DressRentalPayment::TICKET;
    request.purchasedAt = now;
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(ticket);
    request.updatedStatus = status->ConvertToHash();
    NetworkManager::Instance()->Ask(Api::CharaDressRentalPurchase, request);
    RefreshFarmCharaDisplayOf(dressId);
}

ServerReply CharaDressDataManager::RentCharaDressByJewel(int dressId, int jewelCost) {
    CharaDressRentalPurchaseReq request;
    request.dressID = dressId;
    request.rentalPurchaseMethod = DressRentalPayment::JEWELS;
    request.jewel = jewelCost;
    request.purchasedAt = CommonUtil::DeviceTime();
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->jewel -= jewelCost;  // as after the payment, which waits for the answer
    request.updatedStatus = status->ConvertToHash();
    return NetworkManager::Instance()->Ask(Api::CharaDressRentalPurchase, request,
                                           [dressId, jewelCost, now = request.purchasedAt](auto&) {
                                               User::UseJewel(jewelCost);
                                               User::RentCharaDress(dressId, now);
                                               RefreshFarmCharaDisplayOf(dressId);
                                           });
}

void CharaDressDataManager::TakeBackEndedRental(int dressId) {
    Ref<RentalCharaDress> rental = User::GetRentalCharaDressData(dressId);
    std::int64_t now = CommonUtil::DeviceTime();
    if (!rental || !rental->ShouldShowExpirationNotification(now)) return;  // rented again meanwhile
    User::TakeOffEndedRental(dressId, now);
    rental->isChecked = true;
    CharaDressRentalCheckReq request;
    request.dressID = dressId;
    NetworkManager::Instance()->Ask(Api::CharaDressRentalCheck, request);
    RefreshFarmCharaDisplayOf(dressId);
}

// ---- Presents
void CharaDressDataManager::ReceiveDressPresent(const Ref<DressPresent>& present, int dressId) {
    if (!User::TakeDressPresent(present, dressId)) return;
    CharaDressPresentReceiveReq request;
    request.dressPresentId = present->dressPresentId;
    request.dressId = dressId;
    request.isAlternativeJewelSelected = !dressId;
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (dressId) status->UpdateCharaDress(dressId);
    request.updatedStatus = status->ConvertToHash();
    NetworkManager::Instance()->Ask(Api::CharaDressPresentReceive, request);
    if (auto list = DressList::instance) list->RefreshPresentBadge();
}
