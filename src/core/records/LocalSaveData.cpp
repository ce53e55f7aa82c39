#include "core/records/LocalSaveData.h"

#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

NAMES(Lang, EN, JA, ZH_TW)
FIELDS(LocalSaveData, userId, uuid, isNew, hasBegunTutorial, untoldFruitBar, secretFlowerGardenUnLock,
       noticeLastAccessed, noticeLastModified, enabledSubscriptions, version, dummyUserId, dummyUuid,
       packageUserId, packageUuid, devUserId, devUuid, localUserId, localUuid, deviceDetail, lang,
       loadAssetBundlesOnStartup, theme, vol_bgm, vol_se, presentNotificationEnabled,
       completeProduceNotificationEnabled, completeCowProductionNotificationEnabled,
       completeChikenProductionNotificationEnabled, type, arrivedShipNotificationEnabled,
       secretFlowerbedActionReloadNotificationEnabled, secretFlowerbedStepUpNotificationEnabled,
       prodEventShowRanking, loadingCardIndex, socialDefaultSortType, isRetentionSocialSortType, serverData,
       leftFarms, debugUseClientJson, debugIgnoreEvents, debugFastLevelUp, debugSkipIapInitialize)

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
void LocalSaveData::SetUserIdAndUuidBasedOn(HostServerType chosen) {
    OwnFarm next{packageUserId, packageUuid};
    if (chosen == HostServerType::DUMMY) next = {dummyUserId, dummyUuid};
    if (chosen == HostServerType::LOCAL) next = {localUserId, localUuid};
    if (chosen == HostServerType::DEVELOP) next = {devUserId, devUuid};
    if (!EnterFarmThat([&next](const OwnFarm& farm) { return farm.uuid == next.uuid; })) EnterFarm(next);
}

void LocalSaveData::EnterFarm(OwnFarm next) {
    List<Ref<OwnFarm>> others;
    for (const Ref<OwnFarm>& farm : leftFarms)
        if (farm->uuid != next.uuid) others.add(farm);
    if (!uuid.empty() && !isNew && uuid != next.uuid) others.add(make<OwnFarm>(*this));
    leftFarms = others;
    static_cast<OwnFarm&>(*this) = next;
}
bool LocalSaveData::EnterFarmThat(const Func<bool(const OwnFarm&)>& isMeant) {
    if (!uuid.empty() && isMeant(*this)) return true;
    for (int i = leftFarms.size(); i-- > 0;)
        if (isMeant(*leftFarms[i])) {
            EnterFarm(*leftFarms[i]);
            return true;
        }
    return false;
}
