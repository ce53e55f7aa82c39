#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/StoreOrder.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SubscriptionData.h"
#include "engine/base/Json.h"
#include "net/wire/DressApi.h"
#include "net/wire/PurchaseApi.h"

using U = UserDataManager;

// The server believes receipts of the platform's store, and not what the game says about them.
class ReceiptsTest : public ServerTest {
protected:
    static StoreOrder Order(const std::string& productId) {
        static int sold = 0;
        StoreOrder order;
        order.productId = productId;
        order.orderId = "order" + std::to_string(++sold);
        order.expiryTime = CommonUtil::DeviceTime() + 30 * CommonUtil::DAY;
        return order;
    }
    static Ref<AndroidReceipt> ForAndroid(const StoreOrder& order) {
        Ref<AndroidReceipt> receipt = make<AndroidReceipt>();
        receipt->productId = order.productId;
        receipt->order = toJson(order);
        receipt->signature = StoreOrder::Sign(receipt->order);
        return receipt;
    }
    static Ref<iOSReceipt> ForiOS(const StoreOrder& order) {
        StorePayload payload;
        payload.json = toJson(order);
        payload.signature = StoreOrder::Sign(payload.json);
        Ref<iOSReceipt> receipt = make<iOSReceipt>();
        receipt->productId = order.productId;
        receipt->receiptData = toJson(payload);
        return receipt;
    }
    std::string Buy(const Ref<AndroidReceipt>& receipt) {
        BuyJewelAndroidReq request;
        request.androidReceipt = receipt;
        return Try(Api::BuyJewelAndroid, request);
    }
};

TEST_F(ReceiptsTest, OnlyAnHonestReceiptBuysAndOnlyOnce) {
    Enter();
    int jewels = U::GetTotalJewel();
    StoreOrder order = Order("farm.jewel.1"), unpaid = Order("farm.jewel.1"), course = Order("farm.course.1");
    unpaid.purchaseState = StoreOrder::PENDING;
    Ref<AndroidReceipt> forged = ForAndroid(order), dearer = ForAndroid(order);
    forged->order += " ";
    dearer->productId = "farm.jewel.6";
    EXPECT_EQ(Buy(make<AndroidReceipt>()), "400 53. ");
    EXPECT_EQ(Buy(forged), "400 53. ");
    EXPECT_EQ(Buy(dearer), "400 53. ");
    EXPECT_EQ(Buy(ForAndroid(unpaid)), "400 53. ");
    EXPECT_EQ(Buy(ForAndroid(course)), "400 53. ") << "the receipt is for a course";
    EXPECT_EQ(Buy(ForAndroid(order)), "ok. ");
    EXPECT_EQ(Buy(ForAndroid(order)), "409 409. ");

    BuyJeweliOSReq request;
    request.iosReceipt = ForiOS(order);
    EXPECT_EQ(Try(Api::BuyJeweliOS, request), "409 409. ") << "the same purchase in the other store's format";
    request.iosReceipt = ForiOS(Order("farm.jewel.1"));
    EXPECT_EQ(Try(Api::BuyJeweliOS, request), "ok. ");
    Enter();
    EXPECT_EQ(U::GetTotalJewel(), jewels + 100);
}

TEST_F(ReceiptsTest, APackIsGivenEvenAfterItsSale) {
    Enter();
    Ref<LimitedShopItemGroup> pack = U::FindLimitedShopGroup("farm.limited.3");
    ASSERT_TRUE(pack) << "the garden sale is on";
    int ponds = U::GetDecoCount(3002500);
    BuyLimitedShopAndroidReq request;
    request.shopGroupId = pack->id;
    request.androidReceipt = ForAndroid(Order("farm.limited.2"));
    EXPECT_EQ(Try(Api::BuyLimitedShopAndroid, request), "400 53. ") << "another pack was paid for";
    request.androidReceipt = ForAndroid(Order("farm.limited.3"));
    Ref<BuyLimitedShopRes> answer = Ask(Api::BuyLimitedShopAndroid, request);
    ASSERT_EQ(answer->boxList->boxList.size(), 1);
    EXPECT_EQ(answer->boxList->boxList[0]->boxId, 3);
    EXPECT_GT(answer->boxList->boxList[0]->items.size(), 0);
    Enter();
    EXPECT_EQ(U::GetDecoCount(3002500), ponds + 1);
    EXPECT_EQ(U::FindLimitedShopGroup(pack->id)->purchasedCount, 1);

    Pass(7 * 24 * 3600);
    Enter();
    EXPECT_FALSE(U::FindLimitedShopGroup("farm.limited.3"));
    GetLimitedShopListReq list;
    list.androidReceipt = ForAndroid(Order("farm.limited.3"));
    Ref<LimitedShopEntity> sales = Ask(Api::GetLimitedShopList, list)->limitedShopData;
    GameData::INSTANCE->limitedShopData = sales;
    pack = U::FindLimitedShopGroup("farm.limited.3");
    ASSERT_TRUE(pack) << "a pack that was paid for is listed even after its sale";
    request.shopGroupId = pack->id;
    request.androidReceipt = list.androidReceipt;
    EXPECT_EQ(Try(Api::BuyLimitedShopAndroid, request), "ok. ");
    Enter();
    EXPECT_EQ(U::GetDecoCount(3002500), ponds + 2);
}

TEST_F(ReceiptsTest, ACourseMovesToAnotherFarm) {
    Enter();
    StoreOrder order = Order("farm.course.1"), over = Order("farm.course.1");
    over.expiryTime = CommonUtil::DeviceTime() - 1;
    AndroidIapSubscribePurchaseReq purchase;
    purchase.courseId = 1;
    purchase.androidReceipt = ForAndroid(over);
    EXPECT_EQ(Try(Api::AndroidIapSubscribePurchase, purchase), "400 8001. ");
    purchase.androidReceipt = ForAndroid(order);
    EXPECT_EQ(Ask(Api::AndroidIapSubscribePurchase, purchase)->subscriptionData->subscriptions.size(), 1);
    Ref<LocalSaveData> first = GameData::INSTANCE->localSaveData;

    NewDevice();
    Enter();
    AndroidIapSubscribeReq move;
    move.courseId = 1;
    move.androidReceipt = ForAndroid(order);
    EXPECT_EQ(Ask(Api::AndroidIapSubscribeMigrate, move)->subscriptionData->subscriptions[0]->endTime,
              order.expiryTime);

    GameData::INSTANCE->localSaveData = first;
    Enter();
    EXPECT_FALSE(U::IsEnabledSubscription(1, CommonUtil::DeviceTime()))
        << "the course has moved to the other farm";
}

TEST_F(ReceiptsTest, ADressPurchaseGivesTheReservedDress) {
    Enter();
    CharaDressPurchaseAndroidReq request;
    request.androidReceipt = ForAndroid(Order("farm.dress"));
    EXPECT_EQ(Try(Api::CharaDressPurchaseAndroid, request), "400 53. ") << "no dress is reserved";
    CharaDressPurchaseReserveReq reserve;
    reserve.dressId = 101;
    EXPECT_EQ(Try(Api::CharaDressPurchaseReserve, reserve), "ok. ");
    EXPECT_EQ(Try(Api::CharaDressPurchaseAndroid, request), "ok. ");
    Enter();
    EXPECT_TRUE(U::HasCharaDress(101));
}
