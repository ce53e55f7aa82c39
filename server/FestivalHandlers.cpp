// The festival: taking part, its rewards and rankings.

#include "Balance.h"
#include "Festivals.h"
#include "Friends.h"
#include "Handlers.h"
#include "Players.h"
#include "Privacy.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/records/CoreEntity.h"
#include "core/records/ProdEventData.h"
#include "net/wire/EventApi.h"

namespace {

constexpr int BEST = 300;  // players whom the ranking shows

// The held event is the one that Festivals::refresh last put into the player's state. Once the
// next event has replaced it, requests that name the old id are refused here.
ProdEventData& heldEvent(int id) {
    ProdEventData& data = *GameData::INSTANCE->prodEventData;
    Rules::demand(data.prodEvent && data.prodEvent->id == id,
                  "event " + std::to_string(id) + " isn't the player's");
    return data;
}

// A device that was asleep may send this after the festival: that is no error.
void join(const ProdEventStartReq& request, ApiResponse&) {
    ProdEventData& data = *GameData::INSTANCE->prodEventData;
    bool isHeld = data.prodEvent && data.prodEvent->id == request.prodEventId;
    // The first start time stays: a repeated call finds joinedAt set and changes nothing.
    if (isHeld && !data.status->joinedAt) data.status->joinedAt = Rules::timeOf(request.startTime);
}

void receive(const ProdEventReceiveReq& request, ProdEventReceiveRes& answer) {
    const ProdEventSetting& event = *heldEvent(request.prodEventId).prodEvent;
    // Rewards can still be taken after the cooking week, as long as the results are shown.
    Rules::demand(Rules::timeOf(request.receivedAt) < event.resultAnnouncementEndedAt,
                  "the time for rewards is over");
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    List<int> given = ProdEventRules::ReceiveRewards(request.rewardNumbers, *counts);
    // If three numbers are requested and two come back as given, the sizes differ and the request
    // is refused.
    Rules::demand(given.size() == request.rewardNumbers.size(), "not all of these rewards can be taken");
    Balance::compare(request.updatedStatus, *counts, "taking an event's rewards");
    // Set even if no box is among the rewards, so that the answer then has an empty list. Other
    // kinds of reward need no entry; for a box the answer must tell what was in it.
    answer.boxes = List<Ref<ProdEventRewardPresentBox>>{};
    for (int number : given)
        if (Ref<ProdEventReward> reward = ProdEventRules::FindProdEventReward(number);
            reward->presentType == PresentType::PRESENT_BOX)
            answer.boxes.add(make<ProdEventRewardPresentBox>(reward->presentCode,
                                                             Rewards::openBox(reward->presentCode), number));
}

// ---- Rankings
Ref<SocialProdEventStatus> lineOf(const ServerContext& server, const Festivals::Place& place) {
    // Both Refs are followed without a check, so whoever has a row in the ranking must also have a
    // state with coreData.
    const CoreEntity& core = *server.players.get(place.player)->coreData;
    return make<SocialProdEventStatus>(place.player, core.farmName, core.nameLang, core.icon, place.points,
                                       place.rank, mayVisit(server, core));
}

// The limit counts rows, not ranks: if the 300th and 301st have equal points, only the one with
// the lower player number is shown.
void showBest(const ServerContext& server, const ProdEventRankingReq& request, ProdEventRankingRes& answer) {
    answer.statuses = List<Ref<SocialProdEventStatus>>{};
    for (const Festivals::Place& place :
         server.festivals.ranking(heldEvent(request.prodEventId).prodEvent->id, BEST))
        answer.statuses.add(lineOf(server, place));
}

// The player and everybody whom the player follows, with their ranks among all players.
void showFollowed(const ServerContext& server, const ProdEventRankingReq& request,
                  ProdEventRankingRes& answer) {
    answer.statuses = List<Ref<SocialProdEventStatus>>{};
    int event = heldEvent(request.prodEventId).prodEvent->id;
    // The whole ranking is fetched and filtered afterwards, because a rank has to count the
    // players who are left out here as well. Somebody without points in this event has no row and
    // so no line, not even the player who asks.
    for (const Festivals::Place& place : server.festivals.ranking(event, -1))
        if (place.player == server.playerId || server.friends.follows(server.playerId, place.player))
            answer.statuses.add(lineOf(server, place));
}

}  // namespace

// The lambdas hold a reference to the context, not a copy. They read playerId when a call comes
// in, so the context has to outlive the handlers.
void addFestivalHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::ProdEventShow, [&server](const ProdEventShowReq&, ProdEventShowRes& answer) {
        // Must come first: it replaces an event that has ended and fills in the event of a player
        // who has none yet.
        server.festivals.refresh(server.playerId);
        answer.prodEvent = GameData::INSTANCE->prodEventData->prodEvent;
    });
    handlers.on(Api::ProdEventStart, join);
    handlers.on(Api::ProdEventReceive, receive);
    handlers.on(Api::ProdEventPopupShown, [](const ProdEventPopupShownReq& request, ApiResponse&) {
        GameData::INSTANCE->prodEventData->popup =
            make<ProdEventPopupShownData>(Rules::timeOf(request.checkedAt), request.prodEventId);
    });
    handlers.on(Api::ProdEventRankingTopShow,
                [&server](const ProdEventRankingReq& request, ProdEventRankingRes& answer) {
                    showBest(server, request, answer);
                });
    handlers.on(Api::ProdEventFollowShow,
                [&server](const ProdEventRankingReq& request, ProdEventRankingRes& answer) {
                    showFollowed(server, request, answer);
                });
    handlers.on(Api::ProdEventRankShow,
                [&server](const ProdEventRankingReq& request, ProdEventRankShowRes& answer) {
                    // Checked before refresh, which may put the next event in place of the one
                    // that the request names. The status is read after it, so that a player who
                    // has joined gets a newly counted rank.
                    heldEvent(request.prodEventId);
                    server.festivals.refresh(server.playerId);
                    answer.status = GameData::INSTANCE->prodEventData->status;
                });
}
