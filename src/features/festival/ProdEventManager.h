#pragma once

#include "core/ProdEventRules.h"
#include "core/records/PresentBoxItem.h"
#include "engine/base/Action.h"
#include "engine/scene/Routine.h"
#include "net/ServerReply.h"
#include "net/wire/EventApi.h"

// The production event as the game plays it: its rules, and what is asked of the server.
class ProdEventManager : public ProdEventRules {
public:
    static constexpr const char* BLOCKER_KEY = "prod_event_manager_blocker_key";

    static void JoinProdEvent(std::int64_t joinedTime);
    static void FetchProdEventInfo();                // there is another event than the one that is held
    static bool ShowProdEventWillFinishSoonPopup();  // if it is due: once, in the last day of cooking

    // ---- Rankings. The player's own points and rank in an answer take the place of those that are held.
    static Reply<ProdEventRankingRes> FetchProdEventRankingTop();
    static Reply<ProdEventRankingRes> FetchProdEventFollowRanks();
    static void FetchMyProdEventRank(const Action<>& onSuccess);
    static bool ShouldRefetchMyRank(std::int64_t now);
    static void ResetLastMyRankFetchTime();
    static bool IsDontShowRankingMode();  // a wish of the player for this device
    static void SetDontShowRankingMode(bool dontShowRankingMode);

    // ---- Rewards (ProdEventRewards.cpp)
    // What the player gets for it, or has got: a second card or profile icon becomes experience.
    static PresentBoxItem PresentOf(const ProdEventReward& reward);
    // Takes all of them for which there is room and shows what they bring, beginning with the stories.
    // `received` hears their numbers as soon as the server has agreed.
    static Routine ReceiveProdEventRewards(List<int> rewardNumbers, Action<List<int>> received);
};
