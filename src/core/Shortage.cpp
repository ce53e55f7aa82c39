/*
 * Compares what something needs with what the player has, and prices and buys the difference. Of
 * builds a Shortage, CalcCost turns it into jewels, and Buy pays them and adds the goods. Buy
 * doesn't check the jewels, so OfJewels(CalcCost()) should be 0 before it.
 */
#include "core/Shortage.h"

#include <algorithm>
#include <cmath>

#include "core/CountDirectory.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/services/ShownBalances.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

// If 10 are needed, 8 held and 5 shown, 5 are missing.
static int missing(int needed, int held, int shown) { return std::max(needed - std::min(held, shown), 0); }

Shortage Shortage::Of(const Map<int, int>& neededItems, int neededCoins) {
    Shortage all;
    // Without this check, a negative balance would look like a shortage even when nothing is
    // needed.
    all.coins = neededCoins > 0
                    ? missing(neededCoins, CountDirectory::GetCoinCount(), CountDirectory::GetUICoinCount())
                    : 0;
    for (auto [id, count] : neededItems) {
        if (count <= 0) continue;
        int lacks = missing(count, CountDirectory::GetItemCount(id), CountDirectory::GetUIItemCount(id));
        // Only real gaps are entered, since operator bool takes any entry as a shortage.
        if (lacks) all.items.set(id, lacks);
    }
    return all;
}
int Shortage::OfJewels(int needed) {
    return needed > 0 ? std::max(needed - CountDirectory::GetJewelCount(), 0) : 0;
}

int Shortage::CalcCostOfCoins(int count) {
    if (count <= 0) return 0;
    int coinsForJewel = std::max(setting("jewel_coin"), 1);
    // Part of a jewel costs a whole one: at 100 coins for a jewel, 250 coins cost 3.
    return std::max(int(std::ceil(float(count) / float(coinsForJewel))), 1);
}
int Shortage::CalcCostOfItem(int itemId, int count) {
    if (count <= 0) return 0;
    Ref<Item> item = ItemHolder::INSTANCE->FindById(itemId);
    // An item that the table doesn't know costs 1 jewel each. The product is made in 64 bits, as
    // large counts could overflow an int.
    return toAmount(std::int64_t(count) * (item ? item->jewel : 1));
}
int Shortage::CalcCost() const {
    std::int64_t cost = CalcCostOfCoins(coins);
    for (auto [id, count] : items) cost += CalcCostOfItem(id, count);
    return toAmount(cost);
}

void Shortage::Buy() const {
    UserDataManager::UseJewel(CalcCost());
    if (coins > 0) {
        UserDataManager::AddCoin(coins, true);
        // The shown count must rise with the true one, or Of would still find the coins missing.
        // The event below does this for items.
        service<ShownBalances>().AddCoins(coins);
    }
    for (auto [id, count] : items) {
        UserDataManager::AddItem(id, count, false);
        EventList::Raise(&EventList::AddToUIItemCount, id, count);
    }
}
