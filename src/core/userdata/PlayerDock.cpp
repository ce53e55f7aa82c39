#include "core/userdata/PlayerDock.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/SettingHolder.h"

int PlayerDock::PayForCompartment(const ShipItem& compartment, DockLoadMethod method) {
    for (auto [id, count] : compartment.CalcCost(method)) UserDataManager::UseItem(id, count);
    if (method == DockLoadMethod::VIDEO)
        UserDataManager::AddToRewardVideoCount(RewardVideoType::DOCK_LOAD, CommonUtil::DeviceTime());
    const int& xp = GameData::INSTANCE->coreData->playerXp;  // a reference: AddExp() changes it
    int before = xp;
    UserDataManager::AddExp(compartment.CalculateXpYielded());
    return xp - before;
}

// Without a price in the settings (-1) there is no second ship: its purchase would bring coins.
bool PlayerDock::IsLevelForSecondShip(int level) {
    return GetSecondShipCost() >= 0 && level >= GetSecondShipLevel();
}
int PlayerDock::GetSecondShipLevel() { return setting("ship_add_unlock_lv1"); }
int PlayerDock::GetSecondShipCost() { return setting("ship_add_cost1"); }
