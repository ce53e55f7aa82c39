#include "Receipts.h"

#include "Refusal.h"
#include "Rules.h"
#include "engine/base/Json.h"
#include "net/wire/PurchaseApi.h"

Receipts::Receipts(Database& in) : database(in) {
    database.run("CREATE TABLE IF NOT EXISTS receipt (id TEXT PRIMARY KEY, player INTEGER) WITHOUT ROWID");
}

static StoreOrder checked(const std::string& text, const std::string& signature,
                          const std::string& productId) {
    Rules::demand(!text.empty() && signature == StoreOrder::Sign(text),
                  "the store hasn't signed the receipt");
    StoreOrder order;
    try {
        order = fromJson<StoreOrder>(text);
    } catch (const Error& problem) {
        throw Refusal(Refusal::UNREADABLE, problem.what());
    }
    Rules::demand(!order.orderId.empty() && order.productId == productId,
                  "the receipt is for something else");
    Rules::demand(order.purchaseState == StoreOrder::PAID, "it isn't paid yet");
    return order;
}
StoreOrder Receipts::read(const AndroidReceipt& receipt) {
    return checked(receipt.order, receipt.signature, receipt.productId);
}
StoreOrder Receipts::read(const iOSReceipt& receipt) {
    StorePayload payload;
    try {
        payload = fromJson<StorePayload>(receipt.receiptData);
    } catch (const Error& problem) {
        throw Refusal(Refusal::UNREADABLE, problem.what());
    }
    return checked(payload.json, payload.signature, receipt.productId);
}

// The game recognises this refusal by its code or by its HTTP status, so both are the same number.
void Receipts::demandUnused(const StoreOrder& order) {
    if (userOf(order))
        throw Refusal(PomuNetworkError::PURCHASE_CONFLICT,
                      "the receipt of " + order.orderId + " was used before",
                      PomuNetworkError::PURCHASE_CONFLICT);
}
void Receipts::use(const StoreOrder& order, int player) {
    demandUnused(order);
    database.run("INSERT INTO receipt VALUES (?, ?)", order.orderId, player);
}
int Receipts::userOf(const StoreOrder& order) {
    auto used = database.ask("SELECT player FROM receipt WHERE id = ?", order.orderId);
    return used.next() ? int(used.number(0)) : 0;
}
void Receipts::transfer(const StoreOrder& order, int toPlayer) {
    database.run("UPDATE receipt SET player = ? WHERE id = ?", toPlayer, order.orderId);
}
