#include "core/CountDirectory.h"

#include "core/UserDataManager.h"
#include "core/services/ShownCounts.h"

int CountDirectory::GetCoinCount() { return UserDataManager::GetCoin(); }
int CountDirectory::GetJewelCount() { return UserDataManager::GetTotalJewel(); }
int CountDirectory::GetPointCount() { return UserDataManager::GetSubscriptionPoint(); }
int CountDirectory::GetRecyclePointCount() { return UserDataManager::GetRecyclePoint(); }
int CountDirectory::GetPlayerLevel() { return UserDataManager::GetLevel(); }

int CountDirectory::GetUICoinCount() { return service<ShownCounts>().Coins(); }
int CountDirectory::GetUIJewelCount() { return service<ShownCounts>().Jewels(); }
int CountDirectory::GetUIPointCount() { return service<ShownCounts>().Points(); }
int CountDirectory::GetUIRecyclePointCount() { return service<ShownCounts>().RecyclePoints(); }
int CountDirectory::GetUIPlayerLevel() { return service<ShownCounts>().Level(); }
int CountDirectory::GetUIItemCount(int itemId) { return service<ShownCounts>().Item(itemId); }
int CountDirectory::GetUIDecoCount(int decoId) { return service<ShownCounts>().Deco(decoId); }
int CountDirectory::GetUiPresentCount() { return service<ShownCounts>().Presents(); }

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
