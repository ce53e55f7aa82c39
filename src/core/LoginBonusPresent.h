#pragma once

struct LoginBonusItem;
struct UpdatedStatus;

// What the player gets instead of those items of a present for which there is no room.
struct LoginBonusItemTransformData {
    int soldItemCount = 0;  // how many these are
    int coin = 0, couponCount = 0, xp = 0;
};

// Gives the presents of login bonuses.
struct LoginBonusPresent {
    static LoginBonusItemTransformData CalcItemTransformData(const LoginBonusItem& present);
    // Does nothing for a present box: the server tells what is in it.
    static void Add(const LoginBonusItem& present, UpdatedStatus& status);
};
