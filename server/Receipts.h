#pragma once

#include "Database.h"
#include "core/StoreOrder.h"

struct AndroidReceipt;
struct iOSReceipt;

// The receipts of the platform's store that players have handed in. Each is good for one purchase, whoever
// shows it. They are written together with what they buy: both hold, or neither.
class Receipts {
public:
    explicit Receipts(Database& in);

    // Both refuse receipts that the store hasn't signed or that aren't paid yet.
    static StoreOrder read(const AndroidReceipt& receipt);
    static StoreOrder read(const iOSReceipt& receipt);

    void demandUnused(const StoreOrder& order);  // refuses used ones with PURCHASE_CONFLICT
    void use(const StoreOrder& order, int player);
    int userOf(const StoreOrder& order);  // 0: nobody yet
    void transfer(const StoreOrder& order, int toPlayer);

private:
    Database& database;
};
