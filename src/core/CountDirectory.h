#pragma once

// The player's counts: the true ones, and those on the screen (GetUI…), which lag behind while the icons of
// rewards are still flying. CheckHaveEnough… is true if both counts suffice.
struct CountDirectory {
    static int GetCoinCount();
    static int GetJewelCount();
    static int GetPointCount();
    static int GetRecyclePointCount();
    static int GetPlayerLevel();
    static int GetItemCount(int itemId);
    static int GetDecoCount(int decoId);

    static int GetUICoinCount();
    static int GetUIJewelCount();
    static int GetUIPointCount();
    static int GetUIRecyclePointCount();
    static int GetUIPlayerLevel();
    static int GetUIItemCount(int itemId);
    static int GetUIDecoCount(int decoId);

    static bool CheckHaveEnoughCoin(int amountNeeded);
    static bool CheckHaveEnoughJewel(int amountNeeded);
    static bool CheckHaveEnoughPoint(int amountNeeded);
    static bool CheckHaveEnoughRecyclePoint(int amountNeeded);
    static bool CheckHaveEnoughItem(int itemId, int amountNeeded);
    static bool CheckHaveEnoughDeco(int decoId, int amountNeeded);
    static bool CheckSurpassWarehouseCapacity(int amount);  // true: no room for so many more
};
