#include "core/CountDirectory.h"

#include "core/UserDataManager.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/services/ShownStock.h"

int CountDirectory::GetCoinCount() { return UserDataManager::GetCoin(); }
int CountDirectory::GetJewelCount() { return UserDataManager::GetTotalJewel(); }
int CountDirectory::GetPointCount() { return UserDataManager::GetSubscriptionPoint(); }
int CountDirectory::GetRecyclePointCount() { return UserDataManager::GetRecyclePoint(); }
int CountDirectory::GetPlayerLevel() { return UserDataManager::GetLevel(); }

int CountDirectory::GetUICoinCount() { return service<ShownBalances>().Coins(); }
int CountDirectory::GetUIJewelCount() { return service<ShownBalances>().Jewels(); }
int CountDirectory::GetUIPointCount() { return service<ShownPoints>().Points(); }
int CountDirectory::GetUIRecyclePointCount() { return service<ShownPoints>().RecyclePoints(); }
int CountDirectory::GetUIPlayerLevel() { return service<ShownBalances>().Level(); }
int CountDirectory::GetUIItemCount(int itemId) { return service<ShownStock>().Item(itemId); }
int CountDirectory::GetUIDecoCount(int decoId) { return service<ShownStock>().Deco(decoId); }

int CountDirectory::GetItemCount(int itemId) { return UserDataManager::GetItemCount(itemId); }
int CountDirectory::GetDecoCount(int decoId) { return UserDataManager::GetDecoCount(decoId); }

static bool enough(int needed, int shown, int held) { return shown >= needed && held >= needed; }
bool CountDirectory::CheckHaveEnoughCoin(int amount) {
    return enough(amount, GetUICoinCount(), GetCoinCount());
}
bool CountDirectory::CheckHaveEnoughJewel(int amount) {
    return enough(amount, GetUIJewelCount(), GetJewelCount());
}
bool CountDirectory::CheckHaveEnoughPoint(int amount) {
    return enough(amount, GetUIPointCount(), GetPointCount());
}
bool CountDirectory::CheckHaveEnoughRecyclePoint(int amount) {
    return enough(amount, GetUIRecyclePointCount(), GetRecyclePointCount());
}
bool CountDirectory::CheckHaveEnoughItem(int itemId, int amount) {
    return enough(amount, GetUIItemCount(itemId), GetItemCount(itemId));
}
bool CountDirectory::CheckHaveEnoughDeco(int decoId, int amount) {
    return enough(amount, GetUIDecoCount(decoId), GetDecoCount(decoId));
}
bool CountDirectory::CheckSurpassWarehouseCapacity(int amount) {
    std::int64_t stored = UserDataManager::GetItemTotalCount();
    return amount > 0 && UserDataManager::GetWarehouseCapacity(true) < stored + amount;
}
