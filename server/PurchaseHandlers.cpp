// What was bought in the platform's store. The game has given it to the player already and shows the receipt;
// each call is there twice, for the receipts of both platforms.

#include "Balance.h"
#include "Handlers.h"
#include "Players.h"
#include "Receipts.h"
#include "Refusal.h"
#include "Rewards.h"
#include "Rules.h"
#include "Sales.h"
#include "core/CommonUtil.h"
#include "core/IapGoods.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/SubscriptionData.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/SubscriptionFirstTimeBonusHolder.h"
#include "net/wire/DressApi.h"
#include "net/wire/PurchaseApi.h"

using Product = IapGoods::ProductType;

namespace {

template <class Request>
StoreOrder orderOf(const Request& request) {
    if constexpr (requires { request.androidReceipt; })
        return Receipts::read(*request.androidReceipt);
    else
        return Receipts::read(*request.iosReceipt);
}

IapGoods goodsOf(const StoreOrder& order, Product type) {
    IapGoods goods = IapGoods::Find(order.productId);
    Rules::demand(goods.productType == type, "product " + order.productId + " is none of those");
    return goods;
}

// Giving queues icons for the game's reward animation; the server drops them.
void give(const IapGoods& goods, const std::string& digest, const char* action) {
    Ref<UpdatedStatus> counts = goods.Give(false);
    while (UserDataManager::DequeuePresentItemsForMoving()) {}
    Balance::compare(digest, *counts, action);
}

// ---- Packs

Ref<LimitedShopPresentBoxList> openBoxes(const LimitedShopItemGroup& pack) {
    Ref<LimitedShopPresentBoxList> opened = make<LimitedShopPresentBoxList>();
    opened->boxList = {};
    for (const Ref<LimitedShopItem>& item : pack.items)
        for (int i = 0; item->presentType == PresentType::PRESENT_BOX && i < item->presentAmount; ++i) {
            Ref<LimitedShopPresentBox> box = opened->boxList.add(make<LimitedShopPresentBox>());
            box->boxId = item->presentCode;
            box->items = Rewards::openBox(box->boxId);
        }
    return opened;
}

template <class Request>
void buyLimitedPack(ServerContext& server, const Request& request, BuyLimitedShopRes& answer) {
    StoreOrder order = orderOf(request);
    server.receipts.use(order, server.playerId);
    Sales::refresh(server.address, order.productId);
    Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(request.shopGroupId);
    Rules::demand(pack && pack->productId == order.productId,
                  "pack " + std::to_string(request.shopGroupId) + " isn't what was paid for");
    give({Product::LIMITED_SHOP, pack->id}, request.updatedStatus, "buying a limited pack");
    pack->IncreasePurchaseCount();
    answer.boxList = openBoxes(*pack);
}

template <class Request>
void buyWelcomePack(ServerContext& server, const Request& request) {
    StoreOrder order = orderOf(request);
    server.receipts.use(order, server.playerId);
    IapGoods pack = goodsOf(order, Product::WELCOME_PACK);
    give(pack, request.updatedStatus, "buying a welcome pack");
    UserDataManager::SetWelcomePackageStatusPurchased(pack.id);
}

// ---- Subscriptions. Their kinds are called courses.

void demandCourse(const StoreOrder& order, int courseId) {
    Rules::demand(goodsOf(order, Product::SUBSCRIPTION).id == courseId,
                  "course " + std::to_string(courseId) + " isn't what was paid for");
    if (order.expiryTime <= CommonUtil::DeviceTime())
        throw Refusal(PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE,
                      "the time that was paid for is over");
}

void subscribe(const StoreOrder& order, int courseId, IapSubscribeRes& answer) {
    SubscriptionData& data = *GameData::INSTANCE->subscriptionData;
    Ref<Subscription> record = UserDataManager::GetPurchasedSubscription(courseId);
    if (!record) record = data.subscriptions.add(make<Subscription>());
    record->userId = UserDataManager::GetUserId();
    record->courseId = courseId;
    record->expiredAt = record->endTime = order.expiryTime;
    UserDataManager::AddSecretFieldDataIfNeeded(courseId);
    answer.subscriptionData = GameData::INSTANCE->subscriptionData;
}

void giveFirstBonus(int courseId, const std::string& digest) {
    Ref<SubscriptionFirstTimeBonus> bonus = UserDataManager::FindReceivableFirstBonus(courseId);
    give({Product::SUBSCRIPTION, courseId}, digest, "subscribing to a course");
    if (!bonus) return;
    Ref<SubscriptionBonusLog> log =
        GameData::INSTANCE->subscriptionData->subscriptionBonusLogs.add(make<SubscriptionBonusLog>());
    log->bonusId = bonus->id;
    log->userId = UserDataManager::GetUserId();
}

// Moves a course to this farm from the farm that has used its receipt, if any. On that farm it ends.
void moveCourse(ServerContext& server, const StoreOrder& order, int courseId) {
    int before = server.receipts.userOf(order);
    if (!before) return server.receipts.use(order, server.playerId);
    if (before == server.playerId || !server.players.exists(before))
        return server.receipts.transfer(order, server.playerId);
    const List<Ref<Subscription>>& theirs = server.players.get(before)->subscriptionData->subscriptions;
    theirs.remove(
        theirs.find([courseId](const Ref<Subscription>& each) { return each->courseId == courseId; }));
    server.players.save(before);
    server.receipts.transfer(order, server.playerId);
}

template <class Android, class Ios, class Handle>
void onBoth(Handlers& handlers, const Android& android, const Ios& ios, Handle handle) {
    handlers.on(android, handle);
    handlers.on(ios, handle);
}

void addCourseHandlers(Handlers& handlers, ServerContext& server) {
    onBoth(handlers, Api::AndroidIapSubscribePurchase, Api::IosIapSubscribePurchase,
           [&server](const auto& request, IapSubscribeRes& answer) {
               StoreOrder order = orderOf(request);
               demandCourse(order, request.courseId);
               server.receipts.use(order, server.playerId);
               giveFirstBonus(request.courseId, request.updatedStatus);
               subscribe(order, request.courseId, answer);
           });
    onBoth(handlers, Api::AndroidIapSubscribeRenew, Api::IosIapSubscribeRenew,
           [&server](const auto& request, IapSubscribeRes& answer) {
               StoreOrder order = orderOf(request);
               demandCourse(order, request.courseId);
               server.receipts.use(order, server.playerId);
               subscribe(order, request.courseId, answer);
           });
    onBoth(handlers, Api::AndroidIapSubscribeMigrate, Api::IosIapSubscribeMigrate,
           [&server](const auto& request, IapSubscribeRes& answer) {
               StoreOrder order = orderOf(request);
               demandCourse(order, request.courseId);
               moveCourse(server, order, request.courseId);
               subscribe(order, request.courseId, answer);
           });
}

}  // namespace

void addPurchaseHandlers(Handlers& handlers, ServerContext& server) {
    onBoth(handlers, Api::BuyJewelAndroid, Api::BuyJeweliOS, [&server](const auto& request, ApiResponse&) {
        StoreOrder order = orderOf(request);
        server.receipts.use(order, server.playerId);
        give(goodsOf(order, Product::JEWEL), request.updatedStatus, "buying jewels");
    });
    onBoth(handlers, Api::BuyLimitedShopAndroid, Api::BuyLimitedShopiOS,
           [&server](const auto& request, BuyLimitedShopRes& answer) {
               buyLimitedPack(server, request, answer);
           });
    onBoth(handlers, Api::BuyWelcomePackageAndroid, Api::BuyWelcomePackageiOS,
           [&server](const auto& request, BuyWelcomePackageRes&) { buyWelcomePack(server, request); });
    onBoth(handlers, Api::CharaDressPurchaseAndroid, Api::CharaDressPurchaseiOS,
           [&server](const auto& request, ApiResponse&) {
               StoreOrder order = orderOf(request);
               server.receipts.use(order, server.playerId);
               Rules::demand(!UserDataManager::HasInvalidPurchaseReservationCharaDress(),
                             "no dress is reserved, or the player has it");
               give(goodsOf(order, Product::CHARA_DRESS), request.updatedStatus, "buying a dress for money");
           });
    addCourseHandlers(handlers, server);

    handlers.on(Api::GetPayShopEnabled, [](const GetPayShopEnabledReq&, GetPayShopEnabledRes& answer) {
        answer.enable = GameData::INSTANCE->iapActivationData->enable;
    });
    handlers.on(Api::GetLimitedShopList,
                [&server](const GetLimitedShopListReq& request, GetLimitedShopListRes& answer) {
                    // With a receipt, the list has the pack that was paid for, even if its sale is over.
                    StoreOrder paid;
                    if (request.androidReceipt) paid = Receipts::read(*request.androidReceipt);
                    if (request.iosReceipt) paid = Receipts::read(*request.iosReceipt);
                    server.receipts.demandUnused(paid);
                    Sales::refresh(server.address, paid.productId);
                    answer.limitedShopData = GameData::INSTANCE->limitedShopData;
                });
    handlers.on(Api::GetWelcomePackageData, [](const ApiRequest&, GetWelcomePackageDataRes& answer) {
        answer.welcomePackageData = GameData::INSTANCE->welcomePackageData;
    });
    handlers.on(Api::CheckWelcomePackageRemindPopup, [](const CheckWelcomePackageRemindPopupReq& request,
                                                        ApiResponse&) {
        Ref<WelcomePackageStatus> pack = UserDataManager::FindWelcomePackageStatus(request.packageId);
        Rules::demand(bool(pack), "there is no welcome pack " + std::to_string(request.packageId));
        pack->remind = true;
    });
}
