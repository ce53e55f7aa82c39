#pragma once

struct LoginBonusItem;
struct UpdatedStatus;

// What becomes of the part of an item that the player has no room for.
struct LoginBonusItemTransformData {
    int soldItemCount = 0;  // of that part
    int coin = 0, couponCount = 0, xp = 0;
};

// How a present of the day becomes the player's.
struct LoginBonusPresent {
    static LoginBonusItemTransformData CalcItemTransformData(const LoginBonusItem& present);
    // What is in a box comes from the server; it stays as it is here.
    static void Add(const LoginBonusItem& present, UpdatedStatus& status);
};
