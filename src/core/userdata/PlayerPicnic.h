#pragma once

#include <cstdint>
#include <string>

#include "engine/base/List.h"

struct Picnic;
struct PicnicOrder;
struct PicnicReward;

// The picnic event. See UserDataManager.
class PlayerPicnic {
public:
    static constexpr int PICNIC_POINT_4_CHAR = 30, PICNIC_POINT_3_CHAR = 20;

    static Ref<Picnic> GetCurrentPicnicData();
    static bool IsPicnicEnabled();
    static bool IsCurrentPicnicEnd();
    static float GetPicnicRemainingTime();  // seconds
    static std::int64_t GetPicnicEndTime();
    static List<Ref<PicnicOrder>> GetPicnicOrders();
    static int GetPicnicOrderCount();
    static List<Ref<PicnicReward>> GetPicnicRewards();
    static List<Ref<PicnicReward>> GetPicnicRewards(int currentPoint);  // releases them
    static int GetPicnicEventTypeId();
    static std::string GetPicnicEventName();
    static int GetPicnicTotalPoint();
    static int GetPreviousPicnicPoint();
    static int GetNextPicnicRewardPoint();
    static float GetPicnicPointGaugeValue();
    static int GetNextPicnicPoint();
    static bool PicnicAddPoint(int add);
    static Ref<PicnicOrder> PicnicDeliver(int charaId);
    static bool NeedsUpdatePicnic();
    static void PicnicResetReloadCount();
    static int GetPicnicItemReloadRemainingCount();
    static bool IsRemainingPicnicItemReloadCount();
    static bool CanWatchPicnicItemReloadNow();
    static void DebugPicnicSetId();
};
