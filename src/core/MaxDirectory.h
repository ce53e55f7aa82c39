#pragma once

#include "core/records/PresentType.h"

// How much the player may hold, and whether a reward still fits. Each limit is read from the settings table
// when asked for; one that the table leaves out is no limit.
struct MaxDirectory {
    static constexpr int MAX_PRESENTS = 4;  // present boxes
    static constexpr int MAX_HEARTS = 3;    // hearts that make a present box

    static int COIN_UPPER_LIMIT();
    static int JEWEL_UPPER_LIMIT();              // free and bought ones together
    static int JEWEL_PURCHASABLE_UPPER_LIMIT();  // the same total, when bought jewels are added
    static int XP_POOL_UPPER_LIMIT();            // experience beyond what all further levels take
    static int DECO_UPPER_LIMIT();               // copies of a deco and its variants, in stock and placed
    static int INGREDIENT_ITEM_UPPER_LIMIT();    // for each item that doesn't lie in the warehouse
    static int SUBSCRIPTION_POINT_UPPER_LIMIT();
    static int RECYCLE_POINT_UPPER_LIMIT();
    static int ALBUM_CARD_TO_XP();    // experience in place of a card that the player has
    static int PROFILE_ICON_TO_XP();  // experience in place of an icon that the player has
    static int SOCIAL_FOLLOW_LIMIT();
    static int SOCIAL_FOLLOWER_DISPLAY_LIMIT();
    static int SOCIAL_QUERY_USER_COUNT();
    static int SOCIAL_DATA_CACHE_TIME();  // seconds
    static int SOCIAL_DATA_CACHE_PROFILE_MAX();

    static int InitialCapacity();  // of the warehouse
    static int XpLimit();          // the most experience that the player can hold

    static bool CheckWontGoOverMaxCoin(int amount);
    static bool CheckWontGoOverMaxJewel(int amountPaid, int amountFree);
    static bool CheckWontGoOverMaxXp(int amount);
    static bool CheckWontGoOverMaxDeco(int id, int amount);
    static bool CheckWontGoOverMaxItemAndShowPopup(int id, int amount);  // the popup: the warehouse is full
    static bool CheckWontGoOverMaxCard(int id);
    static bool CheckWontGoOverMaxProfileIcon(int id);
    // If the warehouse is too full for an item, it also opens a popup that says so. Clovers and recycle
    // points always pass: what exceeds their limit is lost.
    static bool CheckWontGoOverMax(PresentType type, int id, int amount);
};
