#include "core/records/LocalSaveData.h"

#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

NAMES(Lang, EN, JA, ZH_TW)
FIELDS(LeftFarm, userId, uuid, server)
FIELDS(LocalSaveData, version, userId, uuid, dummyUserId, dummyUuid, packageUserId, packageUuid, devUserId,
       devUuid, localUserId, localUuid, deviceDetail, lang, loadAssetBundlesOnStartup, hasBegunTutorial,
       untoldFruitBar, theme, vol_bgm, vol_se, presentNotificationEnabled, completeProduceNotificationEnabled,
       completeCowProductionNotificationEnabled, completeChikenProductionNotificationEnabled, type,
       arrivedShipNotificationEnabled, secretFlowerGardenUnLock,
       secretFlowerbedActionReloadNotificationEnabled, secretFlowerbedStepUpNotificationEnabled,
       prodEventShowRanking, noticeLastAccessed, noticeLastModified, loadingCardIndex, enabledSubscriptions,
       socialDefaultSortType, isRetentionSocialSortType, serverData, farmServer, leftFarms,
       debugUseClientJson, debugIgnoreEvents, debugFastLevelUp, debugSkipIapInitialize)

LocalSaveData::LocalSaveData() : deviceDetail(service<DeviceInfo>().Model()) {}
void LocalSaveData::GetUserIdAndUuid(int& id, std::string& deviceId) const {
    id = userId;
    deviceId = uuid;
}
void LocalSaveData::SetDummyUserIdAndUuid(int id, const std::string& deviceId) {
    dummyUserId = id;
    dummyUuid = deviceId;
}
void LocalSaveData::SetLocalUserIdAndUuid(int id, const std::string& deviceId) {
    localUserId = id;
    localUuid = deviceId;
}
void LocalSaveData::SetDevelopUserIdAndUuid(int id, const std::string& deviceId) {
    devUserId = id;
    devUuid = deviceId;
}
void LocalSaveData::SetPackageUserIdAndUuid(int id, const std::string& deviceId) {
    packageUserId = id;
    packageUuid = deviceId;
}
void LocalSaveData::SetUserIdAndUuidBasedOn(HostServerType server) {
    switch (server) {
        case HostServerType::DUMMY:
            userId = dummyUserId;
            uuid = dummyUuid;
            break;
        case HostServerType::LOCAL:
            userId = localUserId;
            uuid = localUuid;
            break;
        case HostServerType::DEVELOP:
            userId = devUserId;
            uuid = devUuid;
            break;
        default: userId = packageUserId; uuid = packageUuid;
    }
}

void LocalSaveData::LeaveFarm() {
    untoldFruitBar = nullptr;
    Ref<LeftFarm> farm = make<LeftFarm>();
    farm->userId = std::exchange(userId, 0);
    farm->uuid = std::exchange(uuid, "");
    farm->server = std::exchange(farmServer, "");
    leftFarms.add(farm);
}
bool LocalSaveData::ReturnToFarm() {
    Ref<LeftFarm> farm = leftFarms.find([here = serverData->GetBaseURL()](const Ref<LeftFarm>& each) {
        return each->server == here || each->server.empty();
    });
    if (!farm) return false;
    leftFarms.remove(farm);
    LeaveFarm();
    userId = farm->userId;
    uuid = farm->uuid;
    farmServer = farm->server;
    return true;
}
