#include "features/purchase/LocalStore.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Resources.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/purchase/PlayTill.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

// A product that the local store sells.
struct LocalProduct {
    int id = 0;
    std::string product_id;
    std::string words, picture;  // what the window says and shows
    int yen = 0, cents = 0, ntd = 0;

    IapProduct Offer() const;
};
// All products of the local store, from content/tables/local_store.yaml.
struct LocalShelf {
    List<Ref<LocalProduct>> rows;
};
// What the store remembers of its customer; kept in the Preferences.
struct LocalStoreBook {
    int sold = 0;
    List<Ref<StoreOrder>> open;     // not yet confirmed
    List<Ref<StoreOrder>> courses;  // the last order of each
};
FIELDS(LocalProduct, id, product_id, words, picture, yen, cents, ntd)
FIELDS(LocalShelf, rows)
FIELDS(LocalStoreBook, sold, open, courses)

static const AtStart atStart([] { provided<PlatformStore> = make<LocalStore>(); });

namespace {

constexpr const char* BOOK = "local_store";
constexpr std::int64_t MONTH = 30 * CommonUtil::DAY;

Ref<LocalStoreBook> readBook() {
    if (!Preferences::has(BOOK)) return make<LocalStoreBook>();
    return fromJson<Ref<LocalStoreBook>>(Preferences::get(BOOK));
}
bool write(const LocalStoreBook& book) {
    Preferences::set(BOOK, toJson(book));
    return Preferences::flush();
}

const List<Ref<LocalProduct>>& shelf() {
    static const List<Ref<LocalProduct>> rows = fromJson<LocalShelf>(readText("Json/local_store.json")).rows;
    return rows;
}
Ref<LocalProduct> findProduct(const std::string& id) {
    return shelf().find([&id](const Ref<LocalProduct>& each) { return each->product_id == id; });
}

void putReceipt(IapProduct& on, const StoreOrder& order) {
    StorePayload payload;
    payload.json = toJson(order);
    payload.orderId = order.orderId;
    payload.productId = order.productId;
    payload.signature = StoreOrder::Sign(payload.json);
    StoreReceipt receipt{.Store = "local"};
    receipt.TransactionID = on.transactionID = order.orderId;
    receipt.Payload = toJson(payload);
    on.receipt = toJson(receipt);
}

void tellThatThereIsNoRoom() {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("common_storage_full_title");
    popup->SetBodyTextFromKey("common_storage_full_mes");
}

void deliver(LocalStore& store, const StoreOrder& order) {
    Ref<LocalProduct> row = findProduct(order.productId);
    if (!row) return logWarning("the local store has no " + order.productId + " any more");
    Ref<IapProduct> product = make<IapProduct>(row->Offer());
    putReceipt(*product, order);
    store.onPurchased.raise(product);
}

}  // namespace

IapProduct LocalProduct::Offer() const {
    IapProduct offer;
    offer.id = product_id;
    switch (UserDataManager::GetLang()) {
        case Lang::JA:
            offer.price = yen;
            offer.isoCurrencyCode = "JPY";
            offer.localizedPrice = fillText("¥{0:N0}", {yen});
            break;
        case Lang::ZH_TW:
            offer.price = ntd;
            offer.isoCurrencyCode = "TWD";
            offer.localizedPrice = fillText("NT${0:N0}", {ntd});
            break;
        default:
            offer.price = cents / 100.0;
            offer.isoCurrencyCode = "USD";
            offer.localizedPrice = fillText("${0:F2}", {offer.price});
    }
    return offer;
}

// Orders that were to be paid later are paid by now.
void LocalStore::Initialize(const List<std::string>& consumables, const List<std::string>& subscriptions) {
    Ref<LocalStoreBook> book = readBook();
    for (const Ref<StoreOrder>& order : book->open) order->purchaseState = StoreOrder::PAID;
    write(*book);

    products = {};
    courses = subscriptions;
    for (const List<std::string>& ids : {consumables, subscriptions})
        for (const std::string& id : ids)
            if (Ref<LocalProduct> row = findProduct(id)) products.add(make<IapProduct>(row->Offer()));
    onInitialized.raise(products);
    for (const Ref<StoreOrder>& order : book->open) deliver(*this, *order);
}

void LocalStore::InitiatePurchase(const std::string& productId) {
    Ref<LocalProduct> row = findProduct(productId);
    if (!row) return onPurchaseFailed.raise(productId, "it isn't on the shelf");
    PlayTill::Offer offer{.name = LocalizeHolder::INSTANCE->GetText(row->words),
                          .price = row->Offer().localizedPrice,
                          .picture = row->picture};
    instantiate(findTemplate("PlayTillWindow")->get<PlayTill>())->Init(offer, [this, row](bool isPaid) {
        if (isPaid)
            Sell(*row);
        else
            onPurchaseFailed.raise(row->product_id, "the player has left");
    });
}

// The order is saved before it is delivered, so that nothing that was paid for gets lost.
void LocalStore::Sell(const LocalProduct& product) {
    Delivery how = std::exchange(delivery, Delivery::AT_ONCE);
    Ref<LocalStoreBook> book = readBook(), before = readBook();
    Ref<StoreOrder> order = make<StoreOrder>();
    order->productId = product.product_id;
    order->purchaseTime = CommonUtil::DeviceTime();
    order->orderId = std::to_string(UserDataManager::GetUserId()) + "-" +
                     std::to_string(order->purchaseTime) + "-" + std::to_string(++book->sold);
    if (how == Delivery::PAID_LATER) order->purchaseState = StoreOrder::PENDING;
    if (courses.has(product.product_id)) {
        order->expiryTime = order->purchaseTime + MONTH;
        if (Ref<StoreOrder> last = book->courses.find(
                [&product](const Ref<StoreOrder>& each) { return each->productId == product.product_id; }))
            book->courses.remove(last);
        book->courses.add(order);
    }
    book->open.add(order);
    if (!write(*book)) {
        write(*before);
        onPurchaseFailed.raise(product.product_id, "the device can't keep the receipt");
        return tellThatThereIsNoRoom();
    }

    if (how == Delivery::NEXT_START) return;
    deliver(*this, *order);
    if (how == Delivery::TWICE) deliver(*this, *order);
}

void LocalStore::ConfirmPendingPurchase(const IapProduct& product) {
    Ref<LocalStoreBook> book = readBook();
    book->open.remove(book->open.find(
        [&product](const Ref<StoreOrder>& each) { return each->orderId == product.transactionID; }));
    write(*book);
}

void LocalStore::FetchAdditionalProducts(const List<std::string>& ids, const Action<bool>& onOver) {
    Ref<LocalStoreBook> book = readBook();
    for (const Ref<StoreOrder>& order : book->courses)
        for (const Ref<IapProduct>& product : products)
            if (product->id == order->productId && ids.has(product->id)) putReceipt(*product, *order);
    onOver(true);
}
