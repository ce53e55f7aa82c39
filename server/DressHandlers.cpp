// What the characters wear: bought, rented or received as a present, and chosen among those that the player
// has.

#include "Balance.h"
#include "Handlers.h"
#include "Refusal.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "net/wire/DressApi.h"

namespace {

DressData& dresses() { return *GameData::INSTANCE->dressData; }

Ref<CharaDress> dressOf(int id) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(id);
    Rules::demand(bool(dress), "there is no dress " + std::to_string(id));
    return dress;
}

void wear(const CharaDressUpdateReq& request, ApiResponse&) {
    int dress = dressOf(request.dressId)->id;
    std::int64_t at = CommonUtil::DeviceTime() - Rules::LEEWAY;
    Rules::demand(UserDataManager::IsAvailableCharaDress(dress, at),
                  "the player doesn't have dress " + std::to_string(dress));
    UserDataManager::WearCharaDress(dress, at);
}

void buy(const CharaDressPurchaseByJewelReq& request, ApiResponse&) {
    Ref<CharaDress> dress = dressOf(request.dressID);
    Rules::demand(dress->can_buy_at_shop && !UserDataManager::HasCharaDress(dress->id),
                  "dress " + std::to_string(dress->id) + " isn't for sale");
    Rules::payJewels(UserDataManager::GetCharaDressJewelPurchaseCost(dress->id));
    UserDataManager::AddCharaDress(dress->id);
    UpdatedStatus counts;
    counts.UpdateCharaDress(dress->id);
    Balance::compare(request.updatedStatus, counts, "buying a dress");
}

void rent(const CharaDressRentalPurchaseReq& request, ApiResponse&) {
    Ref<CharaDress> dress = dressOf(request.dressID);
    std::int64_t at = Rules::timeOf(request.purchasedAt);
    Rules::demand(dress->can_rent && !UserDataManager::IsAvailableCharaDress(dress->id, at),
                  "dress " + std::to_string(dress->id) + " isn't to rent");
    UpdatedStatus counts;
    if (request.rentalPurchaseMethod == DressRentalPayment::TICKET) {
        int ticket = setting("chara_dress_rental_ticket_item_id");
        Rules::demand(UserDataManager::UseItem(ticket, 1), "there is no ticket");
        counts.UpdateItem(ticket);
    } else {
        Rules::demand(request.rentalPurchaseMethod == DressRentalPayment::JEWELS,
                      "there is no such way to pay");
        if (request.jewel != UserDataManager::GetCharaDressJewelRentalCost(dress->id, at))
            throw Refusal(PomuNetworkError::CHARA_DRESS_RENTAL_JEWEL_COST_GAP, "the price has changed");
        Rules::payJewels(request.jewel);
    }
    UserDataManager::RentCharaDress(dress->id, at);
    Balance::compare(request.updatedStatus, counts, "renting a dress");
}

// The player was told that the rental has ended.
void checkRental(const CharaDressRentalCheckReq& request, ApiResponse&) {
    Ref<RentalCharaDress> rental = UserDataManager::GetRentalCharaDressData(request.dressID);
    Rules::demand(bool(rental), "the player never rented dress " + std::to_string(request.dressID));
    UserDataManager::TakeOffEndedRental(request.dressID, CommonUtil::DeviceTime() + Rules::LEEWAY);
    rental->isChecked = true;
}

Ref<DressPresent> presentOf(int id) {
    Ref<DressPresent> present = dresses().dressPresents.find(
        [id](const Ref<DressPresent>& each) { return each->dressPresentId == id; });
    Rules::demand(bool(present), "there is no dress present " + std::to_string(id));
    return present;
}

// The answer has the same members as a DressPresent, so JSON copies them all.
void showPresent(const CharaDressPresentShowReq& request, CharaDressPresentShowRes& answer) {
    answer = fromJson<CharaDressPresentShowRes>(toJson(presentOf(request.dressPresentId)));
}

void receivePresent(const CharaDressPresentReceiveReq& request, ApiResponse&) {
    Ref<DressPresent> present = presentOf(request.dressPresentId);
    std::int64_t now = CommonUtil::DeviceTime();
    Rules::demand(present->CanReceive(now - Rules::LEEWAY) || present->CanReceive(now + Rules::LEEWAY),
                  "that present can't be had now");
    int dress = request.isAlternativeJewelSelected ? 0 : dressOf(request.dressId)->id;
    Rules::demand(UserDataManager::TakeDressPresent(present, dress), "the present doesn't have that");
    UpdatedStatus counts;
    if (dress) counts.UpdateCharaDress(dress);
    Balance::compare(request.updatedStatus, counts, "a dress present");
}

}  // namespace

void addDressHandlers(Handlers& handlers) {
    handlers.on(Api::CharaDressUpdate, wear);
    handlers.on(Api::CharaDressPurchaseByJewel, buy);
    handlers.on(Api::CharaDressRentalPurchase, rent);
    handlers.on(Api::CharaDressRentalCheck, checkRental);
    handlers.on(Api::CharaDressPresentShow, showPresent);
    handlers.on(Api::CharaDressPresentReceive, receivePresent);
    handlers.on(Api::CharaDressPurchaseReserve,
                [](const CharaDressPurchaseReserveReq& request, ApiResponse&) {
                    // The next purchase of a dress for money is for this one: see PurchaseHandlers.
                    dresses().inProgressDressID = dressOf(request.dressId)->id;
                });
    handlers.on(Api::CharaDressRentalPromotionLatest,
                [](const CharaDressRentalPromotionLatestReq&, CharaDressRentalPromotionLatestRes& answer) {
                    answer.dressRentalPromotionData = GameData::INSTANCE->dressRentalPromotionData;
                });
}
