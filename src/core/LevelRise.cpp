#include "core/LevelRise.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/LevelHolder.h"

LevelRise::LevelRise() : next(UserDataManager::GetNextLevel()) {}

bool LevelRise::IsDue() const { return next && UserDataManager::GetXp() >= next->xp; }

Ref<UpdatedStatus> LevelRise::Do() const {
    UserDataManager::CheckLevelUp();
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    // CheckLevelUp() has added the level's jewels and deco, but not its profile icon.
    if (int icon = next->lvup_profile_icon)
        UserDataManager::AddPresentItem(PresentType::PROFILE_ICON, icon, 1, *status, true);
    if (int deco = next->GivenDeco().id) status->UpdateDeco(deco);
    return status;
}
