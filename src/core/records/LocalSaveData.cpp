#include "core/records/LocalSaveData.h"

#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

NAMES(Lang, EN, JA, ZH_TW)
FIELDS(LocalSaveData, userId, uuid, dummyUserId, dummyUuid, packageUserId, packageUuid, devUserId, devUuid,
       localUserId, localUuid, deviceDetail, lang, loadAssetBundlesOnStartup, theme, vol_bgm, vol_se,
       presentNotificationEnabled, completeProduceNotificationEnabled,
       completeCowProductionNotificationEnabled, completeChikenProductionNotificationEnabled, type,
       arrivedShipNotificationEnabled, secretFlowerGardenUnLock,
       secretFlowerbedActionReloadNotificationEnabled, secretFlowerbedStepUpNotificationEnabled,
       prodEventShowRanking, noticeLastAccessed, noticeLastModified, loadingCardIndex,
       wasEnabledSubscriptionCourse1, socialDefaultSortType, isRetentionSocialSortType, serverData,
       debugUseClientJson, debugIgnoreEvents, debugFastLevelUp, debugSkipIapInitialize)

LocalSaveData::LocalSaveData() : deviceDetail(service<DeviceInfo>().Model()) {}
void LocalSaveData::GetUserIdAndUuid(int& id, std::string& deviceId) const { id = userId, deviceId = uuid; }
void LocalSaveData::SetDummyUserIdAndUuid(int id, const std::string& deviceId) {
    dummyUserId = id, dummyUuid = deviceId;
}
void LocalSaveData::SetLocalUserIdAndUuid(int id, const std::string& deviceId) {
    localUserId = id, localUuid = deviceId;
}
void LocalSaveData::SetDevelopUserIdAndUuid(int id, const std::string& deviceId) {
    devUserId = id, devUuid = deviceId;
}
void LocalSaveData::SetPackageUserIdAndUuid(int id, const std::string& deviceId) {
    packageUserId = id, packageUuid = deviceId;
}
void LocalSaveData::SetUserIdAndUuidBasedOn(HostServerType server) {
    switch (server) {
        case HostServerType::DUMMY: userId = dummyUserId, uuid = dummyUuid; break;
        case HostServerType::LOCAL: userId = localUserId, uuid = localUuid; break;
        case HostServerType::DEVELOP: userId = devUserId, uuid = devUuid; break;
        default: userId = packageUserId, uuid = packageUuid;
    }
}
