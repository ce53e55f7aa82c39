#pragma once

#include <string>

#include "engine/base/List.h"

struct Jewel;
struct LimitedShopItemGroup;
struct LimitedShopList;
struct VirtualCurrencyLimitedShopItem;
struct WelcomePackageStatus;

// Shops. See UserDataManager.
class PlayerShops {
public:
    static bool GetDailyShopSeen();
    static void SetDailyShopSeen();
    static bool GetLimitedShopSeen();
    static void SetLimitedShopSeen();
    static bool GetVirtualCurrencyLimitedShopSeen();
    static void SetVirtualCurrencyLimitedShopSeen();
    static bool GetWelcomePackSeen();
    static void SetWelcomePacksSeen();
    static List<Ref<LimitedShopList>> GetLimitedShopLists();
    static Ref<LimitedShopItemGroup> FindLimitedShopGroup(const std::string& productId);
    static Ref<LimitedShopItemGroup> FindLimitedShopGroup(int shopGroupId);
    static Ref<VirtualCurrencyLimitedShopItem> FindVirtualCurrencyShopItem(int itemId);
    static Ref<WelcomePackageStatus> FindWelcomePackageStatus(int packageId);
    static void SetWelcomePackageStatusPurchased(int packageId);
    static std::string GetIapProductCostText(const std::string& productId);
    static bool GetPayShopEnabled();
    static void AddJewel(const Jewel& pack);
};
