/*
 * Turns decos into points in the player's data and collects the balances to report. Do checks no
 * limit itself, so ask HasRoom first.
 */
#include "core/Recycling.h"

#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"

int Recycling::Points() const { return UserDataManager::RecyclePointToCalculate(decoId, count); }
bool Recycling::HasRoom() const {
    // Added in 64 bits, since the sum could overflow an int.
    return std::int64_t(UserDataManager::GetRecyclePoint()) + Points() <=
           MaxDirectory::RECYCLE_POINT_UPPER_LIMIT();
}

Ref<UpdatedStatus> Recycling::Do(std::int64_t at) const {
    UserDataManager::AddRecyclePoints(Points());
    UserDataManager::UseDeco(UserDataManager::GetDecoStockId(decoId), count);
    UserDataManager::AddRecycleHistory(decoId, count, at, Points());
    // The status copies the balances of this moment, so it must follow the changes.
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateRecyclePoint();
    status->UpdateDeco(decoId);
    return status;
}
