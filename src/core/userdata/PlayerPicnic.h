#pragma once

#include <cstdint>
#include <string>

#include "engine/base/List.h"

struct Picnic;
struct PicnicEventType;
struct PicnicGain;
struct PicnicOrder;
struct PicnicReward;
struct UpdatedStatus;

// The picnic event. See UserDataManager.
class PlayerPicnic {
public:
    static constexpr int PICNIC_POINT_4_CHAR = 30, PICNIC_POINT_3_CHAR = 20;
    static constexpr std::int64_t PICNIC_END_INTERVAL = 300000;

    static Ref<Picnic> GetCurrentPicnicData();
    static bool IsPicnicEnabled();
    static bool IsCurrentPicnicEnd();
    static float GetPicnicRemainingTime();  // seconds
    static std::int64_t GetPicnicEndTime();
    static bool IsPicnicTakingDeliveries(std::int64_t now);  // also for a while after its end
    static List<Ref<PicnicOrder>> GetPicnicOrders();
    static int GetPicnicOrderCount();
    static List<Ref<PicnicReward>> GetPicnicRewards();
    // Makes `currentPoint` the player's total, and returns the rewards that it releases.
    static List<Ref<PicnicReward>> GetPicnicRewards(int currentPoint);
    static int GetPicnicEventTypeId();
    static Ref<PicnicEventType> GetPicnicEventType();  // null without a picnic
    static std::string GetPicnicEventName();
    static int GetPicnicTotalPoint();
    static Ref<PicnicReward> GetNextPicnicReward();  // null when all are won
    static int GetPreviousPicnicPoint();             // the total that released the latest reward
    static int GetNextPicnicRewardPoint();           // points between the latest reward and the next one
    static float GetPicnicPointGaugeValue();         // progress towards the next reward, from 0 to 1
    static int GetNextPicnicPoint();                 // what the current round will bring
    static bool PicnicAddPoint(int add);             // true: enough for the next reward
    static Ref<PicnicOrder> PicnicDeliver(int charaId);
    static bool IsPicnicRoundOver();  // everybody is served
    // Adds the round's points and the rewards that they release, except for the content of boxes.
    static List<PicnicGain> FinishPicnicRound(UpdatedStatus& status);
    static bool NeedsUpdatePicnic();
    static void PicnicResetReloadCount();
    static int GetPicnicItemReloadRemainingCount();
    static bool IsRemainingPicnicItemReloadCount();
    static bool CanWatchPicnicItemReloadNow();
    static void DebugPicnicSetId();  // counts the rewards up to the current total as received
};
