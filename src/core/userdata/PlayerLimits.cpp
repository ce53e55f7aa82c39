/*
 * Tells whether a reward still fits the player's limits, and how many pieces of it do. One method
 * compares a given amount with what is held; the other calls it repeatedly to find the largest
 * amount that passes. Both only read the player's data and change nothing.
 */
#include "core/CountDirectory.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"

// The rules differ from those of MaxDirectory::CheckWontGoOverMax: for example, both kinds of jewels have the
// same limit here, and a second card is accepted, since it becomes experience.
bool PlayerLimits::WillExceedUpperLimitIfReceive(PresentType type, int code, int amount) {
    // `held` has 64 bits, so the sum can't overflow as an int would. Reaching the limit exactly
    // still fits.
    auto exceeds = [amount](std::int64_t held, int limit) { return held + amount > limit; };
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID:
            return exceeds(UserDataManager::GetTotalJewel(), MaxDirectory::JEWEL_UPPER_LIMIT());
        case PresentType::COIN: return exceeds(UserDataManager::GetCoin(), MaxDirectory::COIN_UPPER_LIMIT());
        case PresentType::MILE:
            return exceeds(UserDataManager::GetSubscriptionPoint(),
                           MaxDirectory::SUBSCRIPTION_POINT_UPPER_LIMIT());
        case PresentType::RECYCLE_POINT:
            return exceeds(UserDataManager::GetRecyclePoint(), MaxDirectory::RECYCLE_POINT_UPPER_LIMIT());
        case PresentType::ITEM:
            return UserDataManager::IsProductionItem(code)
                       ? CountDirectory::CheckSurpassWarehouseCapacity(amount)
                       : exceeds(UserDataManager::GetItemCount(code),
                                 MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT());
        case PresentType::DECO: return !MaxDirectory::CheckWontGoOverMaxDeco(code, amount);
        case PresentType::DRESS_UP: return UserDataManager::HasCharaDress(code);
        case PresentType::XP:
        case PresentType::CARD:
        case PresentType::PROFILE_ICON:
        case PresentType::PRESENT_BOX:
        case PresentType::CHARA_TALK: return false;
        case PresentType::NONE: break;
    }
    // NONE ends here, and counts as not fitting.
    return true;
}

// Binary search: `fits` is known to fit, `tooMany` is taken not to, and each test moves one of
// them to the middle. With an amount of 5 and room for 3 it tests 3 (fits), then 4 (too many), and
// returns 3. An amount of 0 gives 0 without a test.
int PlayerLimits::CountWithRoom(PresentType type, int code, int amount) {
    int fits = 0, tooMany = amount + 1;
    while (fits + 1 < tooMany) {
        int middle = fits + (tooMany - fits) / 2;
        (WillExceedUpperLimitIfReceive(type, code, middle) ? tooMany : fits) = middle;
    }
    return fits;
}
