#pragma once

#include "core/tables/RandomLoginBonusHolder.h"
#include "net/ServerReply.h"

struct LoginBonusItem;
struct RandomLoginBonusAddRes;
struct RandomLoginBonusReceiveRes;

// The daily lucky draw. The server draws the prize; the other candidates are only chosen to be shown beside
// it. A prize consists of a main present ("basic") and a second one ("add"), which the player gets for a
// video.
struct RandomLoginBonusManager {
    static bool ShowRandomLoginBonusStartPopupIfCanDraw();

    static Reply<RandomLoginBonusReceiveRes> ReceiveRandomLoginBonus(std::int64_t at);
    static Reply<RandomLoginBonusAddRes> ReceiveAddBonus(const RandomLoginBonusReceiveRes& basic);

    // Draws a prize by the odds in the table, among those that pass `predicate`. If none does, returns the
    // last row.
    static Ref<RandomLoginBonus> DrawAtRandom(const RandomLoginBonusHolder::Test& predicate = nullptr);
    static Ref<LoginBonusItem> CreateMainRandomBonusData(int slotIndex, const RandomLoginBonus& prize);
    static Ref<LoginBonusItem> CreateAddRandomBonusData(int slotIndex, const RandomLoginBonus& prize);

    // Give the player what was won, or put it into the inbox if the server has done so.
    static void ApplyRandomBonusBasicBonusToData(const RandomLoginBonusReceiveRes& basic);
    static void ApplyRandomBonusAddBonusToData(const RandomLoginBonus& prize,
                                               const RandomLoginBonusAddRes& add);
    // Opens boxes and lets the rest fly to its counters, once the player has seen what was won. `add` may be
    // null.
    static void ShowRandomLoginBonusGetEffect(const Ref<RandomLoginBonusReceiveRes>& basic,
                                              const Ref<RandomLoginBonusAddRes>& add);
};
