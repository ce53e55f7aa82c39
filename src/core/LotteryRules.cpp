#include "core/LotteryRules.h"

#include <algorithm>

#include "core/GameData.h"
#include "core/LotteryKind.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/SettingHolder.h"

using User = UserDataManager;

static LotteryData& lottery() { return *GameData::INSTANCE->lotteryData; }

bool LotteryRules::IsClosed() {
    return setting("lottery_lock_enabled") == 1 || !LotteryKind::IsAnythingLeft();
}
int LotteryRules::GetSingleLotteryJewelCost() { return setting("lottery_single_jewel_cost"); }
int LotteryRules::GetLotteryTicketItemId() { return setting("lottery_ticket_item_id"); }
int LotteryRules::GetLuckyBagJewelCost() { return setting("lottery_lucky_bag_jewel_cost"); }
int LotteryRules::GetCurrentStampCount() { return lottery().stampCount; }

// ---- One draw
bool LotteryRules::CanPaySingleDrawCost(SingleDrawMethod method) {
    if (method == SingleDrawMethod::LOTTERY_TICKET) return User::GetItemCount(GetLotteryTicketItemId()) > 0;
    return method == SingleDrawMethod::JEWEL && User::GetTotalJewel() >= GetSingleLotteryJewelCost();
}

Ref<UpdatedStatus> LotteryRules::PaySingleDraw(SingleDrawMethod method) {
    bool isForJewels = method == SingleDrawMethod::JEWEL;
    int ticket = GetLotteryTicketItemId();
    if (isForJewels)
        User::UseJewel(GetSingleLotteryJewelCost());
    else
        User::UseItem(ticket, 1);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (isForJewels)
        Stamp(*status);
    else
        status->UpdateItem(ticket);
    return status;
}

Ref<LotterySingleHistory> LotteryRules::ReceiveSingleDraw(int decoId, SingleDrawMethod method,
                                                          std::int64_t at) {
    User::AddDeco(decoId, 1);
    Ref<LotterySingleHistory> draw = make<LotterySingleHistory>();
    draw->decoId = decoId;
    draw->jewelPrice = method == SingleDrawMethod::JEWEL ? GetSingleLotteryJewelCost() : 0;
    draw->purchasedAt = at;
    draw->purchasedMethod = method;
    lottery().singleHistories.insert(0, draw);
    return draw;
}

void LotteryRules::Stamp(UpdatedStatus& status) {
    if (++lottery().stampCount < STAMP_COUNT_TO_FILL_CARD) return;
    lottery().stampCount = 0;
    User::AddItem(GetLotteryTicketItemId(), 1, false);
    status.UpdateItem(GetLotteryTicketItemId());
}

// ---- The week's bag
using Bag = LotteryLuckyBagHistory;

Ref<Bag> LotteryRules::GetLuckyBagHistoryFromTime(std::int64_t time) {
    return lottery().luckyBagHistories.find(
        [week = Bag::CalcPeriodNumber(time)](const Ref<Bag>& bag) { return bag->GetPeriodNumber() == week; });
}
Ref<Bag> LotteryRules::GetLuckyBagHistoryFromLotteryId(int lotteryId) {
    return lottery().luckyBagHistories.find(
        [lotteryId](const Ref<Bag>& bag) { return bag->id == lotteryId; });
}

Ref<Bag> LotteryRules::ReceiveLuckyBag(int lotteryId, const List<int>& decoIds, std::int64_t at) {
    Ref<Bag> bag = make<Bag>();
    bag->id = lotteryId;
    bag->decoIds = decoIds;
    bag->drawnAt = at;
    lottery().luckyBagHistories.insert(0, bag);
    return bag;
}

bool LotteryRules::CanPurchaseLuckyBag(int lotteryId) {
    Ref<Bag> bag = GetLuckyBagHistoryFromLotteryId(lotteryId);
    return bag && !bag->isPurchased && User::GetTotalJewel() >= GetLuckyBagJewelCost();
}

Ref<UpdatedStatus> LotteryRules::BuyLuckyBag(int lotteryId, std::int64_t at) {
    Bag& bag = *GetLuckyBagHistoryFromLotteryId(lotteryId);
    bag.isPurchased = true;
    bag.jewelPrice = GetLuckyBagJewelCost();
    // A purchase that arrives later gets the last moment of the bag's week.
    bag.purchasedAt = std::min(at, bag.GetPurchasePeriodDeadlineMillSec());
    User::UseJewel(bag.jewelPrice);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    for (int i = 0; bag.decoIds && i < bag.decoIds.size(); ++i) {
        User::AddDeco(bag.decoIds[i], 1);
        status->UpdateDeco(bag.decoIds[i]);
    }
    Stamp(*status);
    return status;
}
