#pragma once

#include <string>

#include "core/records/DockBuildingStateType.h"
#include "core/records/FruitBar.h"
#include "core/records/Lang.h"
#include "core/records/ServerData.h"
#include "engine/base/List.h"
#include "engine/base/Ref.h"

enum class ThemeEnum : int { Default, Bramblo };

// A farm of this device that a server didn't know: it lives on another one, or has moved to another device.
struct LeftFarm {
    int userId = 0;
    std::string uuid;
    std::string server;  // where it was played last
};

// The only part of the player's state that stays on the device: who the player is on each server, and the
// settings. SaveDataManager stores it encrypted; the names of its fields are the keys of that file.
struct LocalSaveData {
    int version = 0;   // which of SAVE_MIGRATIONS it has seen
    int userId = 0;    // 0 or less: no account
    std::string uuid;  // empty: no account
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
    bool hasBegunTutorial = false;  // and not finished it yet
    Ref<FruitBar> untoldFruitBar;   // the tutorial is over, but its server may not know it yet
    ThemeEnum theme = ThemeEnum::Default;
    float vol_bgm = 0, vol_se = 0;
    bool presentNotificationEnabled = false;
    bool completeProduceNotificationEnabled = false;
    bool completeCowProductionNotificationEnabled = false;
    bool completeChikenProductionNotificationEnabled = false;
    DockBuildingStateType type = DockBuildingStateType::CANT_BUILD;
    bool arrivedShipNotificationEnabled = false;
    bool secretFlowerGardenUnLock = false;
    bool secretFlowerbedActionReloadNotificationEnabled = false;
    bool secretFlowerbedStepUpNotificationEnabled = false;
    bool prodEventShowRanking = false;
    std::int64_t noticeLastAccessed = 0;
    std::int64_t noticeLastModified = 0;
    int loadingCardIndex = -1;
    List<int> enabledSubscriptions;  // the courses that the player had when the game looked last
    int socialDefaultSortType = 0;
    bool isRetentionSocialSortType = true;
    Ref<ServerData> serverData = make<ServerData>();
    std::string farmServer;  // where this device's farm was played last
    List<Ref<LeftFarm>> leftFarms;
    bool debugUseClientJson = false, debugIgnoreEvents = false;
    bool debugFastLevelUp = false, debugSkipIapInitialize = false;

    LocalSaveData();
    void GetUserIdAndUuid(int& id, std::string& deviceId) const;
    void SetDummyUserIdAndUuid(int id, const std::string& deviceId);
    void SetLocalUserIdAndUuid(int id, const std::string& deviceId);
    void SetDevelopUserIdAndUuid(int id, const std::string& deviceId);
    void SetPackageUserIdAndUuid(int id, const std::string& deviceId);
    void SetUserIdAndUuidBasedOn(HostServerType server);
    void LeaveFarm();     // the device has no user then; id and key are kept
    bool ReturnToFarm();  // that was left on the chosen server; false if there is none
};
