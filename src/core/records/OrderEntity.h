#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"

struct OrderIngredient {
    int itemId = 0;
    int amount = 0;
};

// What a customer asks for and pays.
struct OrderData {
    int coin = 0;
    int id = 0;
    List<Ref<OrderIngredient>> ingredients;
    int jewel = 0;
    int orderId = 0;                 // the slot of the order page; each slot has its own customer
    std::int64_t unlockEndTime = 0;  // when it can be delivered
    std::int64_t unlockStartTime = 0;
    int xp = 0;

    int CalcSecondsToUnlock() const;
    bool CheckUnlocked() const;  // also with less than a second left
    void SetUnlocked();
};

// What a customer gives when the order is delivered, with all bonuses.
struct OrderPay {
    int xp = 0, coin = 0, jewel = 0;
};

// The player's orders.
struct OrderEntity {
    int nextBoxId = 0;                // the kind of the next present box
    int order_chase_id = 0;           // the id that the next new order gets
    Map<int, Ref<OrderData>> orders;  // by slot; null while a slot waits for its next customer
};
