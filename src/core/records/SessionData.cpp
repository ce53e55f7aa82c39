#include "core/records/SessionData.h"

#include "core/records/DockData.h"
#include "core/records/OrderEntity.h"
#include "core/records/SyncEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

FIELDS(ServerAsset, checksum, id, kind, revision, size, url)
FIELDS(StoreProduct, productId, localizedPriceString, price)
FIELDS(QuestPresent, coin, decoCount, decoId, jewel)
FIELDS(SessionData, sessionId, cryptoKey, assetList, allAssetsLoaded, serverNoticeLastModified, productDict,
       iapInitialised, appVersion, rankUpReceivedCard, placeOrderResponseOrder, deliveryPresentDataInvalid,
       questBoxItems, questPresent, dailyShopPresentBoxItems, dockRewardPresentBoxItems,
       virtualCurrencyLimitedShopBox, showDockDataResponse, numQueuedPresentOpens, presentItemsToMoveIcon,
       latestSyncData, welcomePackFirstPopupsToShow)

SessionData::SessionData() : appVersion(service<DeviceInfo>().AppVersion()) {}
std::string SessionData::GetCryptoKey() const {
    std::string key;
    if (cryptoKey)
        for (std::uint8_t byte : cryptoKey) key += char(byte);
    return key;
}
