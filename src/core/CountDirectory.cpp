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
