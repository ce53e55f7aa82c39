#pragma once

#include <string>

#include "net/ServerReply.h"

struct IapGoods;
struct IapProduct;

// What is bought for money: from the store's window to the server's yes. Both platforms' receipts go the same
// way.
//
//   if (!IapShopModule::CheckCanBuy(productId)) co_return;
//   InputBlock block("welcomePack");
//   co_await IapShopModule::BuyProduct(productId);
//   co_await block.ReleaseAndWait();
struct IapShopModule {
    // False while the store isn't ready, or has an earlier purchase of the same product that the server still
    // has to hear of; a popup says so. Whether the player can hold it, ShopPurchase knows.
    static bool CheckCanBuy(const std::string& productId);
    // Opens the store's window, once everything before is answered. Then the goods are the player's, their
    // icons fly, and the server gets the receipt. It fails if the player leaves the window: then nothing has
    // happened.
    static ServerReply BuyProduct(const std::string& productId);

    // Gives what was paid for and sends the receipt; the store forgets the purchase once the server has it.
    // `isReplay`: it was paid for some time ago, and the icons wait.
    static ServerReply Deliver(const Ref<IapProduct>& product, const IapGoods& goods, bool isReplay);
    // Of courses: the store has renewed it, or it was bought on another farm.
    static ServerReply SendRenewSubscriptionRequest(const Ref<IapProduct>& product, int courseId);
    static ServerReply SendMigrateSubscriptionRequest(const Ref<IapProduct>& product, int courseId);
    // It has arrived: the store forgets the purchase, and whoever counts them hears of it.
    static void ConfirmAndTrack(const IapProduct& product, bool isSubscription = false,
                                bool isRenewal = false);
    // The server has had the receipt before, or its time is over: nothing is wrong, and the game goes on.
    static bool IsSettled(int errorCode);
};
