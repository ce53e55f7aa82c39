// What the characters wear: bought or rented for jewels, or chosen among those that the player has.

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
#include "net/wire/DressApi.h"

namespace {

DressData& dresses() { return *GameData::INSTANCE->dressData; }
int setting(const char* key) { return SettingHolder::INSTANCE->FindValueByKey(key); }

Ref<CharaDress> dressOf(int id) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(id);
    Rules::demand(bool(dress), "there is no dress " + std::to_string(id));
    return dress;
}

// In place of what the character wore before.
void wear(const CharaDressUpdateReq& request, ApiResponse&) {
    int dress = dressOf(request.dressId)->id;
    std::int64_t at = CommonUtil::DeviceTime() - Rules::LEEWAY;
    Rules::demand(UserDataManager::IsAvailableCharaDress(dress, at),
                  "the player doesn't have dress " + std::to_string(dress));
    UserDataManager::WearCharaDress(dress, at);
}

// Who has rented it before pays less.
void buy(const CharaDressPurchaseByJewelReq& request, ApiResponse&) {
    Ref<CharaDress> dress = dressOf(request.dressID);
    Rules::demand(dress->can_buy_at_shop && !UserDataManager::HasCharaDress(dress->id),
                  "dress " + std::to_string(dress->id) + " isn't for sale");
    int discount = UserDataManager::GetRentalCharaDressData(dress->id)
                       ? setting("chara_dress_buy_jewel_rental_discount")
                       : 0;
    Rules::payJewels(setting("chara_dress_buy_jewel_cost") - discount);
    UserDataManager::AddCharaDress(dress->id);
    UpdatedStatus counts;
    counts.UpdateCharaDress(dress->id);
    Balance::compare(request.updatedStatus, counts, "buying a dress");
}

void rent(const CharaDressRentalPurchaseReq& request, ApiResponse&) {
    constexpr int FOR_JEWELS = 1, FOR_A_TICKET = 2;
    constexpr std::int64_t FIFTEEN_DAYS = 15 * CommonUtil::DAY;
    Ref<CharaDress> dress = dressOf(request.dressID);
    std::int64_t at = Rules::timeOf(request.purchasedAt);
    Rules::demand(dress->can_rent && !UserDataManager::IsAvailableCharaDress(dress->id, at),
                  "dress " + std::to_string(dress->id) + " isn't to rent");
    UpdatedStatus counts;
    if (request.rentalPurchaseMethod == FOR_A_TICKET) {
        int ticket = setting("chara_dress_rental_ticket_item_id");
        Rules::demand(UserDataManager::UseItem(ticket, 1), "there is no ticket");
        counts.UpdateItem(ticket);
    } else {
        Rules::demand(request.rentalPurchaseMethod == FOR_JEWELS, "there is no such way to pay");
        if (request.jewel != setting("chara_dress_rental_jewel_cost"))
            throw Refusal(PomuNetworkError::CHARA_DRESS_RENTAL_JEWEL_COST_GAP, "the price has changed");
        Rules::payJewels(request.jewel);
    }
    Ref<RentalCharaDress> rental = UserDataManager::GetRentalCharaDressData(dress->id);
    if (!rental) rental = dresses().dressRentals.add(make<RentalCharaDress>());
    rental->dressId = dress->id;
    rental->endTime = at + FIFTEEN_DAYS;
    rental->isChecked = false;
    Balance::compare(request.updatedStatus, counts, "renting a dress");
}

}  // namespace

void addDressHandlers(Handlers& handlers) {
    handlers.on(Api::CharaDressUpdate, wear);
    handlers.on(Api::CharaDressPurchaseByJewel, buy);
    handlers.on(Api::CharaDressRentalPurchase, rent);
    handlers.on(Api::CharaDressRentalCheck, [](const CharaDressRentalCheckReq& request, ApiResponse&) {
        Ref<RentalCharaDress> rental = UserDataManager::GetRentalCharaDressData(request.dressID);
        Rules::demand(bool(rental), "the player never rented dress " + std::to_string(request.dressID));
        rental->isChecked = true;
    });
    handlers.on(Api::CharaDressPurchaseReserve,
                [](const CharaDressPurchaseReserveReq& request, ApiResponse&) {
                    dresses().inProgressDressID = dressOf(request.dressId)->id;
                });
    handlers.on(Api::CharaDressRentalPromotionLatest,
                [](const CharaDressRentalPromotionLatestReq&, CharaDressRentalPromotionLatestRes& answer) {
                    answer.dressRentalPromotionData = GameData::INSTANCE->dressRentalPromotionData;
                });
}
