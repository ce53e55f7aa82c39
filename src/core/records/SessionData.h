#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"
#include "engine/base/Map.h"

struct DockData;
struct OrderData;
struct SyncEntity;
struct VirtualCurrencyLimitedShopBuyResponseBox;

// An asset bundle that the server offers.
struct ServerAsset {
    std::string checksum;
    int id = 0;
    int kind = 0;
    int revision = 0;
    int size = 0;
    std::string url;
};
// What the platform's store says of a product.
struct StoreProduct {
    std::string productId;
    std::string localizedPriceString;
    float price = 0;
};
struct QuestPresent {
    int coin = 0;
    int decoCount = 0;
    int decoId = 0;
    int jewel = 0;
};

// Values of the running game that are never stored: id and key of the session with the server, which nearly
// every answer replaces, and what one screen leaves for another.
struct SessionData {
    std::string sessionId;
    List<std::uint8_t> cryptoKey = nullptr;
    List<Ref<ServerAsset>> assetList;
    bool allAssetsLoaded = false;
    std::int64_t serverNoticeLastModified = 0;
    Map<std::string, Ref<StoreProduct>> productDict;
    bool iapInitialised = false;
    std::string appVersion;
    int rankUpReceivedCard = 0;
    Ref<OrderData> placeOrderResponseOrder;   // the order that follows the delivered one
    bool deliveryPresentDataInvalid = false;  // the server hasn't confirmed the delivery yet
    List<Ref<PresentBoxItem>> questBoxItems;
    Ref<QuestPresent> questPresent = make<QuestPresent>();
    List<Ref<PresentBoxItem>> dailyShopPresentBoxItems;  // nothing reads it
    List<Ref<PresentBoxItem>> dockRewardPresentBoxItems = nullptr;
    Ref<VirtualCurrencyLimitedShopBuyResponseBox> virtualCurrencyLimitedShopBox;
    Ref<DockData> showDockDataResponse;  // the dock as the server has it; see DockModule::Show
    int numQueuedPresentOpens = 0;       // boxes whose animation hasn't ended
    List<List<Ref<PresentBoxItem>>> presentItemsToMoveIcon;  // rewards whose icons still have to fly
    Ref<SyncEntity> latestSyncData;
    List<int> welcomePackFirstPopupsToShow;

    SessionData();
    std::string GetCryptoKey() const;  // its bytes; empty without one
};
