#include "net/wire/ApiRequest.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/PicnicEntity.h"

int Now::UserId() { return GameData::INSTANCE->coreData->userId; }
int Now::SavedUserId() { return GameData::INSTANCE->localSaveData->userId; }
int Now::PicnicId() {
    Ref<Picnic> picnic = UserDataManager::GetCurrentPicnicData();
    return picnic ? picnic->id : 0;
}
std::string Now::Digest() { return UpdatedStatus::CreateHash(); }
std::int64_t Now::Time() { return CommonUtil::DeviceTime(); }
