#include "features/purchase/IapShopModule.h"

#include "core/GameData.h"
#include "core/IapGoods.h"
#include "core/RoutineRunner.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/SessionData.h"
#include "core/records/SubscriptionData.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/SubscriptionFirstTimeBonusHolder.h"
#include "engine/base/Log.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/ReceiptReader.h"
#include "net/NetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/DressApi.h"
#include "net/wire/PurchaseApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/BoxOpenRankUpTracker.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

namespace {

constexpr int NOT_BOUGHT = 500;  // the status of BuyProduct's reply if there is nothing to deliver

// ---- The same request for either platform

template <class Request>
void addReceipt(Request& request, const IapProduct& product) {
    constexpr bool isCourse = requires { request.courseId; };
    if constexpr (requires { request.androidReceipt; })
        request.androidReceipt = make<AndroidReceipt>(CreateAndroidReceipt(product, isCourse));
    else
        request.iosReceipt = make<iOSReceipt>(CreateiOSReceipt(product));
}

template <class Android, class Ios, class Response, class Fill>
ServerReply send(const Endpoint<Android, Response>& toAndroid, const Endpoint<Ios, Response>& toIos,
                 const Ref<IapProduct>& product, Fill fill,
                 const std::type_identity_t<Func<void(Response&)>>& onSuccess,
                 const Func<void(int status, int errorCode)>& onFailure = {}) {
    auto ask = [&](const auto& endpoint, auto request) {
        addReceipt(request, *product);
        fill(request);
        return NetworkManager::Instance()->Ask(endpoint, request, onSuccess, onFailure);
    };
    return service<DeviceInfo>().OS() == Platform::iOS ? ask(toIos, Ios()) : ask(toAndroid, Android());
}

void confirm(const IapProduct& product) { IAPManager::Instance()->ConfirmPendingPurchase(product); }
// For all goods but courses. On a conflict the server has had the receipt before, and the game has just given
// the goods once more; the login after the error's popup corrects that.
Func<void(int, int)> orConfirmOnConflict(const Ref<IapProduct>& product) {
    return [product](int status, int) {  // PURCHASE_CONFLICT is the error's code and its status
        if (status == PomuNetworkError::PURCHASE_CONFLICT) IapShopModule::ConfirmAndTrack(*product);
    };
}
auto withCounts(const Ref<UpdatedStatus>& status) {
    return [status](auto& request) { request.updatedStatus = status->ConvertToHash(); };
}

// ---- Packs

void openLimitedPresentBoxes(const List<Ref<LimitedShopPresentBox>>& boxes) {
    if (!boxes) return;
    BoxOpenRankUpTracker::Instance().Init();
    for (const Ref<LimitedShopPresentBox>& box : boxes) {
        constexpr int OF_A_PACK = -2;  // a presentId for a box that isn't from the order page
        UserDataManager::AddPresentRewardsToData(box->items);
        PresentRewards::ShowOpenPresentAnimation(OF_A_PACK, box->boxId, box->items, true);
    }
    UserDataManager::RaiseQuestEvent(QuestType::PRESENT_OPEN, 0, boxes.size());
}

ServerReply sendLimitedPack(const Ref<IapProduct>& product, int group, const Ref<UpdatedStatus>& status) {
    return send(
        Api::BuyLimitedShopAndroid, Api::BuyLimitedShopiOS, product,
        [&](auto& request) {
            withCounts(status)(request);
            request.shopGroupId = group;
        },
        [product](const BuyLimitedShopRes& answer) {
            IapShopModule::ConfirmAndTrack(*product);
            if (answer.boxList) openLimitedPresentBoxes(answer.boxList->boxList);
        },
        orConfirmOnConflict(product));
}
ServerReply sendWelcomePack(const Ref<IapProduct>& product, int package, const Ref<UpdatedStatus>& status) {
    return send(
        Api::BuyWelcomePackageAndroid, Api::BuyWelcomePackageiOS, product,
        [&](auto& request) {
            withCounts(status)(request);
            request.packageId = package;
            request.productId = product->id;
        },
        [product](const BuyWelcomePackageRes&) { IapShopModule::ConfirmAndTrack(*product); },
        orConfirmOnConflict(product));
}

// ---- Courses

auto ofCourse(int id) {
    return [id](auto& request) { request.courseId = id; };
}
// Takes over the server's courses, with the uses that it doesn't know of yet.
void takeOver(const IapSubscribeRes& answer) {
    for (const Ref<Subscription>& each : answer.subscriptionData->subscriptions)
        if (Ref<Subscription> before = UserDataManager::GetPurchasedSubscription(each->courseId))
            each->TakeUsesOf(*before);
    GameData::INSTANCE->subscriptionData = answer.subscriptionData;
}

// The bonus deco for a first subscription was given already. It is taken back if the server says that no new
// course has begun.
ServerReply sendCourse(const Ref<IapProduct>& product, int course,
                       const Ref<SubscriptionFirstTimeBonus>& bonus, const Ref<UpdatedStatus>& status) {
    return send(
        Api::AndroidIapSubscribePurchase, Api::IosIapSubscribePurchase, product,
        [&](auto& request) {
            withCounts(status)(request);
            ofCourse(course)(request);
        },
        [product, course, bonus](const IapSubscribeRes& answer) {
            takeOver(answer);
            UserDataManager::AddSecretFieldDataIfNeeded(course);
            IapShopModule::ConfirmAndTrack(*product, true, false);
            if (bonus && MoveIconLayer::Instance())
                MoveIconLayer::Instance()->MoveIcon(
                    {PresentRewards::CreateMoveIconData(PresentType::DECO, bonus->bonus_deco_id, 1, false)});
        },
        [product, bonus](int, int errorCode) {
            if (!IapShopModule::IsSettled(errorCode)) return;
            if (bonus) UserDataManager::UseDeco(bonus->bonus_deco_id, 1);
            confirm(*product);
        });
}

}  // namespace

void IapShopModule::ConfirmAndTrack(const IapProduct& product, bool isSubscription, bool isRenewal) {
    confirm(product);
    IAPManager::Instance()->TrackPurchaseSuccess(product, isSubscription, isRenewal);
}
bool IapShopModule::IsSettled(int errorCode) {
    return errorCode == PomuNetworkError::PURCHASE_CONFLICT ||
           errorCode == PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE;
}

ServerReply IapShopModule::SendRenewSubscriptionRequest(const Ref<IapProduct>& product, int courseId) {
    return send(
        Api::AndroidIapSubscribeRenew, Api::IosIapSubscribeRenew, product, ofCourse(courseId),
        [product, courseId](const IapSubscribeRes& answer) {
            takeOver(answer);
            Ref<Subscription> course = UserDataManager::GetPurchasedSubscription(courseId);
            if (!course || course->isGracePeriod) return;  // it isn't paid yet
            IapShopModule::ConfirmAndTrack(*product, true, true);
            service<Attribution>().SendRenewSubscriptionEvent();
        },
        [product](int, int errorCode) {
            if (IsSettled(errorCode)) confirm(*product);
        });
}

ServerReply IapShopModule::SendMigrateSubscriptionRequest(const Ref<IapProduct>& product, int courseId) {
    return send(Api::AndroidIapSubscribeMigrate, Api::IosIapSubscribeMigrate, product, ofCourse(courseId),
                [product, courseId](const IapSubscribeRes& answer) {
                    confirm(*product);
                    takeOver(answer);
                    UserDataManager::AddSecretFieldDataIfNeeded(courseId);
                });
}

ServerReply IapShopModule::Deliver(const Ref<IapProduct>& product, const IapGoods& goods, bool isReplay) {
    using Product = IapGoods::ProductType;
    bool isCourse = goods.productType == Product::SUBSCRIPTION;
    // Buying a course again renews it.
    if (isCourse && !isReplay && UserDataManager::GetPurchasedSubscription(goods.id))
        return SendRenewSubscriptionRequest(product, goods.id);

    Ref<SubscriptionFirstTimeBonus> bonus =
        isCourse ? UserDataManager::FindReceivableFirstBonus(goods.id) : nullptr;
    Ref<UpdatedStatus> status = goods.Give(isReplay);
    auto arrived = [product](const ApiResponse&) { IapShopModule::ConfirmAndTrack(*product); };
    switch (goods.productType) {
        case Product::JEWEL:
            return send(Api::BuyJewelAndroid, Api::BuyJeweliOS, product, withCounts(status), arrived,
                        orConfirmOnConflict(product));
        case Product::LIMITED_SHOP: return sendLimitedPack(product, goods.id, status);
        case Product::WELCOME_PACK: return sendWelcomePack(product, goods.id, status);
        case Product::SUBSCRIPTION: return sendCourse(product, goods.id, bonus, status);
        case Product::CHARA_DRESS:
            return send(Api::CharaDressPurchaseAndroid, Api::CharaDressPurchaseiOS, product,
                        withCounts(status), arrived, orConfirmOnConflict(product));
        case Product::INVALID: break;  // Give has thrown
    }
    return {};
}

// ---- Buying

static bool refuse(const char* why) {
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(why);
    return false;
}
bool IapShopModule::CheckCanBuy(const std::string& productId) {
    if (!GameData::INSTANCE->sessionData->iapInitialised) return refuse("menu_shop_popup_cant_buy_noinfo");
    if (IAPManager::Instance()->IsPendingSendingProductId(productId))
        return refuse("menu_shop_popup_complete_body");
    return true;
}

static Routine buy(std::string productId, ServerReply reply) {
    Ref<IAPManager::Purchase> purchase;
    {
        QueueTurn turn = NetworkManager::Instance()->TakeTurn();
        co_await turn;
        if (!turn.IsLost()) purchase = IAPManager::Instance()->StartPurchase(productId);
        co_await until([purchase, turn] { return turn.IsLost() || purchase->isOver; });
    }
    // A purchase that is paid for later is delivered again by the store after the payment.
    if (!purchase || !purchase->product || !isPaid(*purchase->product))
        co_return reply.Fail(NOT_BOUGHT, PomuNetworkError::NONE);
    IapGoods goods = IapGoods::Find(productId);
    if (goods.productType == IapGoods::ProductType::INVALID) {
        logWarning("the store has sold " + productId + ", which the game doesn't know");
        co_return reply.Fail(NOT_BOUGHT, PomuNetworkError::NONE);
    }
    ServerReply delivered = IapShopModule::Deliver(purchase->product, goods, false);
    co_await delivered;
    if (delivered.ok())
        reply.Succeed();
    else
        reply.Fail(delivered.status(), delivered.errorCode());
}
ServerReply IapShopModule::BuyProduct(const std::string& productId) {
    ServerReply reply;
    RoutineRunner::StartStaticRoutine(buy(productId, reply));
    return reply;
}
