#pragma once

#include <cstdint>

#include "net/ServerReply.h"

struct DressPresent;

// What the player does with the characters' dresses. It holds at once, and the server hears of it. Who has
// and wears what, and for how much, UserDataManager knows.
struct CharaDressDataManager {
    static void Wear(int dressId);  // if it can be worn; the farm shows it at once
    static void PurchaseCharaDressByJewel(int dressId);
    static void RentCharaDressByRentalTicket(int dressId);
    // Only this waits for the server, whose price may have changed: CHARA_DRESS_RENTAL_JEWEL_COST_GAP.
    static ServerReply RentCharaDressByJewel(int dressId, int jewelCost);
    static void ReceiveDressPresent(const Ref<DressPresent>& present, int dressId);  // 0: its jewels

    static void TakeBackEndedRental(int dressId);      // and the server knows that the player has heard of it
    static void RefreshFarmCharaDisplay(int charaId);  // what it wears has changed
    static void RefreshFarmCharaDisplayOf(int dressId);
};
