#include "net/wire/ApiRequest.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"

int Now::UserId() { return GameData::INSTANCE->coreData->userId; }
int Now::SavedUserId() { return GameData::INSTANCE->localSaveData->userId; }
std::string Now::Digest() { return UpdatedStatus::CreateHash(); }
std::int64_t Now::Time() { return CommonUtil::DeviceTime(); }
