#pragma once

#include <cstdint>

struct RecycleShopJson;

// The shop's offers for recycle points: some every day, some on one day of the week. Their stock is new every
// Sunday. Days are those of Japan.
struct RecycleShop {
    static int GetDayOfWeek(std::int64_t time);  // 0 is Sunday
    static bool IsOffered(const RecycleShopJson& offer, std::int64_t time);
    static bool IsReachedTradeCountWeekLimit(const RecycleShopJson& offer, std::int64_t now);
    // How many are left this week; 0 for an offer without a limit.
    static int RecycleShopStockCount(const RecycleShopJson& offer, std::int64_t now);
    static void AddTradeHistory(const RecycleShopJson& offer, std::int64_t now);
};
