#pragma once

#include <string>

#include "net/ServerReply.h"

struct IapGoods;
struct IapProduct;

// Purchases for real money, from the store's window to the receipt that the server takes; the same for both
// platforms.
//
//   if (!IapShopModule::CheckCanBuy(productId)) co_return;
//   InputBlock block("welcomePack");
//   co_await IapShopModule::BuyProduct(productId);
//   co_await block.ReleaseAndWait();
struct IapShopModule {
    // False while the store isn't ready, or has an earlier purchase of the same product that the server
    // doesn't know of yet; a popup says so. Whether the player has room for the goods is ShopPurchase's
    // question.
    static bool CheckCanBuy(const std::string& productId);
    // Opens the store's window, once all requests before are answered. After the payment the player gets the
    // goods, their icons fly, and the server gets the receipt. If the player leaves the window, this fails
    // and nothing has happened. It also fails if the payment comes later: then PurchaseReplay gives the
    // goods.
    static ServerReply BuyProduct(const std::string& productId);

    // Gives the goods and sends the receipt; the store forgets the purchase once the server has it.
    // `isReplay`: they were paid for some time ago, and their icons are queued.
    static ServerReply Deliver(const Ref<IapProduct>& product, const IapGoods& goods, bool isReplay);
    // For a course that the store has renewed, or that was bought on another farm.
    static ServerReply SendRenewSubscriptionRequest(const Ref<IapProduct>& product, int courseId);
    static ServerReply SendMigrateSubscriptionRequest(const Ref<IapProduct>& product, int courseId);
    // Call it when the server has taken the receipt: the store forgets the purchase, and attribution services
    // are told.
    static void ConfirmAndTrack(const IapProduct& product, bool isSubscription = false,
                                bool isRenewal = false);
    // Whether the error only means that the server has had the receipt before, or that the course has
    // expired: the game goes on then.
    static bool IsSettled(int errorCode);
};
