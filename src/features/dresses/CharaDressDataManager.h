#pragma once

#include <cstdint>

#include "net/ServerReply.h"

struct DressPresent;

// The player's actions with the characters' dresses. Each changes the local state at once and is then sent to
// the server. UserDataManager knows who owns and wears what, and the prices.
struct CharaDressDataManager {
    static void Wear(int dressId);  // if it can be worn; the farm shows it at once
    static void PurchaseCharaDressByJewel(int dressId);
    static void RentCharaDressByRentalTicket(int dressId);
    // The only one that waits for the server: it fails with CHARA_DRESS_RENTAL_JEWEL_COST_GAP if the price
    // has changed.
    static ServerReply RentCharaDressByJewel(int dressId, int jewelCost);
    // `dressId` 0: takes the jewels instead.
    static void ReceiveDressPresent(const Ref<DressPresent>& present, int dressId);

    // Takes the dress off, and tells the server that the player has seen the notice.
    static void TakeBackEndedRental(int dressId);
    static void RefreshFarmCharaDisplay(int charaId);  // after its dress has changed
    static void RefreshFarmCharaDisplayOf(int dressId);
};
