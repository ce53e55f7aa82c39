#pragma once

#include "core/records/LotteryData.h"

struct UpdatedStatus;

// What draws cost, and what the player gets besides the decos: jewels bring stamps, and a full card of them
// is a ticket. The game pays before it asks the server, which does the same. Callers must check first
// whether the player can pay. What returns an UpdatedStatus has the new balances in it, for the request.
struct LotteryRules {
    static constexpr int STAMP_COUNT_TO_FILL_CARD = 5;

    static bool IsClosed();
    static int GetSingleLotteryJewelCost();
    static int GetLotteryTicketItemId();
    static int GetLuckyBagJewelCost();
    static int GetCurrentStampCount();

    static bool CanPaySingleDrawCost(SingleDrawMethod method);
    static Ref<UpdatedStatus> PaySingleDraw(SingleDrawMethod method);
    static Ref<LotterySingleHistory> ReceiveSingleDraw(int decoId, SingleDrawMethod method, std::int64_t at);

    // The bag that was drawn in the week of `time`, or null. A new one comes each week. The game offers it in
    // that week only, but a purchase that arrives later still counts.
    static Ref<LotteryLuckyBagHistory> GetLuckyBagHistoryFromTime(std::int64_t time);
    static Ref<LotteryLuckyBagHistory> GetLuckyBagHistoryFromLotteryId(int lotteryId);
    static bool CanDrawLuckyBag(std::int64_t now) { return !GetLuckyBagHistoryFromTime(now); }
    static Ref<LotteryLuckyBagHistory> ReceiveLuckyBag(int lotteryId, const List<int>& decoIds,
                                                       std::int64_t at);
    static bool CanPurchaseLuckyBag(int lotteryId);
    static Ref<UpdatedStatus> BuyLuckyBag(int lotteryId, std::int64_t at);

private:
    static void Stamp(UpdatedStatus& status);
};
