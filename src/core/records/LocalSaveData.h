#pragma once

#include <string>

#include "core/records/DockBuildingStateType.h"
#include "core/records/Lang.h"
#include "core/records/OwnFarm.h"
#include "core/records/ServerData.h"
#include "engine/base/Func.h"

enum class ThemeEnum : int { Default, Bramblo };

// What the device keeps of the player: the farm that is played, those that were played here before, and the
// settings. SaveDataManager stores it encrypted; the names of its fields are the keys of the stored JSON.
struct LocalSaveData : OwnFarm {
    int version = 0;  // how many steps of SAVE_MIGRATIONS it has seen
    // For development: the last account on each kind of server. The one in use is that of OwnFarm.
    int dummyUserId = 0;
    std::string dummyUuid;
    int packageUserId = 0;
    std::string packageUuid;
    int devUserId = 0;
    std::string devUuid;
    int localUserId = 0;
    std::string localUuid;
    std::string deviceDetail;  // the device's model
    Lang lang = Lang::EN;
    bool loadAssetBundlesOnStartup = false;
    ThemeEnum theme = ThemeEnum::Default;
    float vol_bgm = 0, vol_se = 0;
    bool presentNotificationEnabled = false;
    bool completeProduceNotificationEnabled = false;
    bool completeCowProductionNotificationEnabled = false;
    bool completeChikenProductionNotificationEnabled = false;
    DockBuildingStateType type = DockBuildingStateType::CANT_BUILD;  // of the player's dock
    bool arrivedShipNotificationEnabled = false;
    bool secretFlowerbedActionReloadNotificationEnabled = false;
    bool secretFlowerbedStepUpNotificationEnabled = false;
    bool prodEventShowRanking = false;
    int loadingCardIndex = -1;  // which of the player's cards the loading screen showed last
    int socialDefaultSortType = 0;
    bool isRetentionSocialSortType = true;  // the order chosen for lists of users outlasts a restart
    Ref<ServerData> serverData = make<ServerData>();
    List<Ref<OwnFarm>> leftFarms;  // played here before, the latest last; each server has its own farms
    bool debugUseClientJson = false, debugIgnoreEvents = false;
    bool debugFastLevelUp = false;  // only stored and shown: it has no effect
    bool debugSkipIapInitialize = false;

    LocalSaveData();
    void GetUserIdAndUuid(int& id, std::string& deviceId) const;
    void SetDummyUserIdAndUuid(int id, const std::string& deviceId);
    void SetLocalUserIdAndUuid(int id, const std::string& deviceId);
    void SetDevelopUserIdAndUuid(int id, const std::string& deviceId);
    void SetPackageUserIdAndUuid(int id, const std::string& deviceId);
    void SetUserIdAndUuidBasedOn(HostServerType chosen);
    void EnterFarm(OwnFarm next);  // the one played so far joins leftFarms, unless it is new
    // Enters the latest of the farms that `isMeant` accepts. False, and nothing changes, if there is none.
    bool EnterFarmThat(const Func<bool(const OwnFarm&)>& isMeant);
};
