#pragma once

#include <cstdint>
#include <string>

#include "engine/base/List.h"

struct ProdEventHistory;
struct ProdEventReward;
struct ProductionItem;
struct UpdatedStatus;

// The festival: for some days, whatever a kitchen has made brings points when it is collected, and more of
// them if the player owns certain decos and dresses. Points bring rewards and a place in the ranking, which
// is counted after the last day and then announced. All functions are about the event in the player's state;
// without one there are no points, rewards or videos.
class ProdEventRules {
public:
    enum class ProdEventState { NONE, PROD_AND_GET_POINT, TOTALLING, RESULT };

    // ---- The calendar
    static ProdEventState GetProdEventState(std::int64_t now);
    static bool IsUserShowableStatus(std::int64_t now);  // whether players see anything of the event
    static int GetEventId();                             // 0 without one
    static std::int64_t GetGetPointStateEndtime();       // when PROD_AND_GET_POINT ends
    static std::int64_t GetResultStateEndtime();
    static std::string GetEventTitle();

    // ---- Decos and dresses that raise the points, in two classes. An id that is listed twice counts twice.
    static List<int> GetEventBonusADecoIds();
    static List<int> GetEventBonusADressIds();
    static List<int> GetEventBonusBDecoIds();
    static List<int> GetEventBonusBDressIds();
    static int GetBonusEffectAAddPercentage();
    static int GetBonusEffectBAddPercentage();
    static bool ExistsBonusDecoOrDressSetting();
    static bool AppliesBonusIfBonusDeco(int decoId);  // on the farm or in stock
    static bool AppliesBonusIfBonusDress(int dressId);
    static int GetTotalAppliedBonusPercentage();

    // ---- Points
    // `acquiredTime` is that of the first item if several are collected at once.
    static int CalcProdEventPointByProduce(const ProductionItem& item, std::int64_t acquiredTime);
    static void AddClientDataEventPoint(int addPoint);
    static int GetMyPoint();
    static int GetMyRank();  // below 1: none
    static bool HasJoinedProdEvent();
    static List<Ref<ProdEventHistory>> GetProdEventHistoryList();  // the newest first

    // ---- Rewards, by their numbers
    static List<Ref<ProdEventReward>> GetProdEventRewardList();
    static Ref<ProdEventReward> FindProdEventReward(int rewardNumber);
    static bool HasReceived(const ProdEventReward& reward);
    static bool CanShowReceiveButton(const ProdEventReward& reward);  // whether or not there is room for it
    static bool CanReceive(const ProdEventReward& reward);
    static List<int> GetCanShowReceiveButtonRewardNumbers();
    static bool HasRewardsToReceive() { return GetCanShowReceiveButtonRewardNumbers().size() > 0; }
    static bool HasExpiredRewardReceiveTermForButtonUI(std::int64_t now);
    // Gives those of the rewards for which there is room, and returns their numbers. A reward may fill the
    // room that the next one needs; that one is left out. The contents of boxes come with the server's
    // answer.
    static List<int> ReceiveRewards(const List<int>& rewardNumbers, UpdatedStatus& updatedStatus);

    // ---- Videos that finish what a facility makes, or replace all orders: a few a day. Days begin at
    // midnight in Japan. Facilities of the same kind share their videos.
    static int GetShortenVideoAvailableCount(int decoId, std::int64_t now);
    static bool CanShowShortenFuncItemsVideo(int decoId, std::int64_t now);
    static void CountShortenVideo(int decoId, std::int64_t at);
    static int GetReloadAllOrdersVideoAvailableCount(std::int64_t now);
    static bool CanShowReloadAllOrdersVideo(std::int64_t now);
    static void CountReloadAllOrdersVideo(std::int64_t at);
};
