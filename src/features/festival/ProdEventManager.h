#pragma once

#include "core/ProdEventRules.h"
#include "core/records/PresentBoxItem.h"
#include "engine/base/Action.h"
#include "engine/scene/Routine.h"
#include "net/ServerReply.h"
#include "net/wire/EventApi.h"

// The client's side of the festival, which the code calls ProdEvent: its rules, and the requests
// to the server.
class ProdEventManager : public ProdEventRules {
public:
    static constexpr const char* BLOCKER_KEY = "prod_event_manager_blocker_key";

    static void JoinProdEvent(std::int64_t joinedTime);
    static void FetchProdEventInfo();  // called when the server has another event than the known one
    // Once per event, on the last day of its production phase. Returns whether the popup was opened.
    static bool ShowProdEventWillFinishSoonPopup();

    // ---- Rankings. Answers also update the player's own points and rank.
    static Reply<ProdEventRankingRes> FetchProdEventRankingTop();
    static Reply<ProdEventRankingRes> FetchProdEventFollowRanks();
    static void FetchMyProdEventRank(const Action<>& onSuccess);
    static bool ShouldRefetchMyRank(std::int64_t now);
    static void ResetLastMyRankFetchTime();  // sets it to now: the known rank counts as fresh
    static bool IsDontShowRankingMode();     // the player has hidden the rankings on this device
    static void SetDontShowRankingMode(bool dontShowRankingMode);

    // ---- Rewards (ProdEventRewards.cpp)
    // What the reward gives. A card or profile icon that the player has already becomes experience, unless
    // the reward was taken: then the player may have it from there.
    static PresentBoxItem PresentOf(const ProdEventReward& reward);
    // Takes the rewards for which there is room, and shows what they bring, stories first. `received` is
    // called with the numbers of those taken, once the server has agreed, or at once if there is room for
    // none; not if the request fails.
    static Routine ReceiveProdEventRewards(List<int> rewardNumbers, Action<List<int>> received);
};
