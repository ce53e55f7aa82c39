#include "core/MaxDirectory.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

static int limit(const char* key) {
    Ref<Setting> setting = SettingHolder::INSTANCE->FindByKey(key);
    return setting ? setting->value : std::numeric_limits<int>::max();
}
static int amount(const char* key) {
    Ref<Setting> setting = SettingHolder::INSTANCE->FindByKey(key);
    return setting ? setting->value : 0;
}

int MaxDirectory::COIN_UPPER_LIMIT() { return limit("coin_upper_limit"); }
int MaxDirectory::JEWEL_UPPER_LIMIT() { return limit("jewel_upper_limit"); }
int MaxDirectory::JEWEL_PURCHASABLE_UPPER_LIMIT() { return limit("jewel_purchasable_upper_limit"); }
int MaxDirectory::XP_POOL_UPPER_LIMIT() { return limit("xp_pool_upper_limit"); }
int MaxDirectory::DECO_UPPER_LIMIT() { return limit("deco_upper_limit"); }
int MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT() { return limit("ingredient_item_upper_limit"); }
int MaxDirectory::SUBSCRIPTION_POINT_UPPER_LIMIT() { return limit("subscription_point_upper_limit"); }
int MaxDirectory::RECYCLE_POINT_UPPER_LIMIT() { return limit("recycle_point_limit"); }
int MaxDirectory::ALBUM_CARD_TO_XP() { return amount("album_card_to_xp"); }
int MaxDirectory::PROFILE_ICON_TO_XP() { return amount("profile_icon_to_xp"); }
int MaxDirectory::SOCIAL_FOLLOW_LIMIT() { return limit("social_follow_limit"); }
int MaxDirectory::SOCIAL_FOLLOWER_DISPLAY_LIMIT() { return limit("social_follower_display_limit"); }
int MaxDirectory::SOCIAL_QUERY_USER_COUNT() { return limit("social_query_user_count"); }
int MaxDirectory::SOCIAL_DATA_CACHE_TIME() { return amount("social_data_cache_time"); }
int MaxDirectory::SOCIAL_DATA_CACHE_PROFILE_MAX() { return limit("social_data_cache_profile_max"); }
int MaxDirectory::InitialCapacity() { return limit("initial_capacity"); }
int MaxDirectory::XpLimit() {
    Ref<Level> next = UserDataManager::GetNextLevel();
    std::int64_t toHighestLevel = next ? LevelHolder::INSTANCE->CalcXpFromLevelToMax(next->id) : 0;
    return toAmount(toHighestLevel + XP_POOL_UPPER_LIMIT());
}

static bool fits(std::int64_t held, std::int64_t more, int most) { return held + more <= most; }

bool MaxDirectory::CheckWontGoOverMaxCoin(int more) {
    return fits(UserDataManager::GetCoin(), more, COIN_UPPER_LIMIT());
}
bool MaxDirectory::CheckWontGoOverMaxJewel(int paid, int free) {
    return fits(UserDataManager::GetTotalJewel(), std::int64_t(paid) + free,
                paid >= 1 ? JEWEL_PURCHASABLE_UPPER_LIMIT() : JEWEL_UPPER_LIMIT());
}
bool MaxDirectory::CheckWontGoOverMaxXp(int more) { return fits(UserDataManager::GetXp(), more, XpLimit()); }
bool MaxDirectory::CheckWontGoOverMaxDeco(int id, int more) {
    std::int64_t held = UserDataManager::GetDecoCount(id);
    return fits(held + UserDataManager::CountNumPlacedDecos(id), more, DECO_UPPER_LIMIT());
}
bool MaxDirectory::CheckWontGoOverMaxItemAndShowPopup(int id, int more) {
    if (!UserDataManager::IsProductionItem(id))
        return fits(UserDataManager::GetItemCount(id), more, INGREDIENT_ITEM_UPPER_LIMIT());
    if (!CountDirectory::CheckSurpassWarehouseCapacity(more)) return true;
    service<WarehouseAlert>().ShowWarehouseMaxAlert();
    return false;
}
bool MaxDirectory::CheckWontGoOverMaxCard(int id) { return !UserDataManager::HaveCard(id); }
bool MaxDirectory::CheckWontGoOverMaxProfileIcon(int id) { return !UserDataManager::HaveProfileIcon(id); }
bool MaxDirectory::CheckWontGoOverMax(PresentType type, int id, int more) {
    switch (type) {
        case PresentType::JEWEL_FREE: return CheckWontGoOverMaxJewel(0, more);
        case PresentType::JEWEL_PAID: return CheckWontGoOverMaxJewel(more, 0);
        case PresentType::COIN: return CheckWontGoOverMaxCoin(more);
        case PresentType::XP: return CheckWontGoOverMaxXp(more);
        case PresentType::ITEM: return CheckWontGoOverMaxItemAndShowPopup(id, more);
        case PresentType::DECO: return CheckWontGoOverMaxDeco(id, more);
        case PresentType::CARD: return CheckWontGoOverMaxCard(id);
        case PresentType::PROFILE_ICON: return CheckWontGoOverMaxProfileIcon(id);
        case PresentType::MILE:
        case PresentType::RECYCLE_POINT:
        case PresentType::DRESS_UP:
        case PresentType::PRESENT_BOX:
        case PresentType::CHARA_TALK:
        case PresentType::NONE: break;
    }
    return true;
}
