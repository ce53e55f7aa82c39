#pragma once

#include <cstdint>

#include "engine/base/List.h"
#include "engine/base/Map.h"

struct OrderData;
struct OrderIngredient;
struct OrderPay;

// Orders and their bonus. See UserDataManager.
class PlayerOrders {
public:
    // Puts a new order into the slot `buttonId`.
    static Ref<OrderData> CreateAndAddReplaceOrderData(int buttonId, int xp, int coin, int jewel,
                                                       std::int64_t unlockTime,
                                                       const List<Ref<OrderIngredient>>& ingredients);
    static Ref<OrderData> GetOrderData(int slot);
    static void TrashOrderData(int slot);   // the slot waits for its next order
    static void RemoveOrderData(int slot);  // the slot itself goes
    static void UpdateOrderData(const Ref<OrderData>& order);
    static Map<int, Ref<OrderData>> GetOrderDataDict();
    static void SetOrderDataDict(const Map<int, Ref<OrderData>>& orders);
    static bool IsOrderBonusHolding(std::int64_t now);        // the bonus event is on
    static int GetCurrentOrderXpBonusRate(std::int64_t now);  // in tenths: 10 is the usual pay
    static int GetCurrentOrderCoinBonusRate(std::int64_t now);
    static float GetOrderBonusRemainingTime(std::int64_t now);  // seconds
    // What the goods bring, with all bonuses, and the order's jewels. Its own `xp` and `coin` don't count.
    static OrderPay CalcOrderPay(const OrderData& order, std::int64_t now);
    static OrderPay DeliverOrder(const OrderData& order, std::int64_t now);  // spends the goods and is paid
    static bool AddOrderHeart();  // true: it completes a present, and the count begins anew
};
