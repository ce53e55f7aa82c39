// Presents for coming back: the calendar's, and a lucky draw with a second prize for a video.

#include <algorithm>

#include "Balance.h"
#include "Handlers.h"
#include "LoginCalendar.h"
#include "LuckyDraws.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/GameData.h"
#include "core/InboxPresent.h"
#include "core/LoginBonusPresent.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LoginBonusData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "engine/base/Random.h"
#include "net/wire/LoginBonusApi.h"

namespace {

// ---- The calendar

// `receivedAt` is when the present was shown: if that was before the day changed, the present is that of the
// old day.
void receiveDay(const ReceiveLoginBonusReq& request, ReceiveLoginBonusRes& answer) {
    Ref<LoginBonus> calendar = GameData::INSTANCE->loginBonusData->FindById(request.id);
    Rules::demand(bool(calendar), "there is no login bonus " + std::to_string(request.id));
    std::int64_t at = Rules::timeOf(request.receivedAt),
                 begins = calendar->CalcNextPeriodSwitchTimeFromLastReceived();
    if (at + Rules::LEEWAY >= begins) at = std::max(at, begins);  // or the new day would have two presents
    Rules::demand(request.count == calendar->receivedCount + 1 && calendar->IsReceivable(at),
                  "day " + std::to_string(request.count) + " of the login bonus isn't due");

    const LoginBonusItem& day = *calendar->GetNextItem();
    UpdatedStatus counts;
    if (day.IsPresentBoxLoginBonus()) answer.rewardBoxItems = Rewards::openBox(day.presentCode);
    LoginBonusPresent::Add(day, counts);
    calendar->receivedCount = request.count;
    calendar->lastReceivedAt = at;
    if (!day.IsPresentBoxLoginBonus()) Balance::compare(request.updatedStatus, counts, "a login bonus");
}

// ---- The lucky draw

// What the player can't hold now waits in the inbox, with the id `inboxId`. Each draw has two of these ids,
// one for each of its prizes.
void givePrize(const PresentBoxItem& prize, int inboxId, RandomLoginBonusAddRes& answer) {
    answer.randomLoginBonusInbox = make<RandomLoginBonusInbox>();
    if (prize.presentType == PresentType::PRESENT_BOX) {
        answer.rewardBoxItems = Rewards::openBox(prize.presentCode);
        return;
    }
    if (!UserDataManager::WillExceedUpperLimitIfReceive(prize.presentType, prize.presentCode,
                                                        prize.presentAmount)) {
        UpdatedStatus counts;
        return UserDataManager::AddPresentItem(prize.presentType, prize.presentCode, prize.presentAmount,
                                               counts, false);
    }
    InboxPresent::PutPrize(prize, inboxId, Rules::inPlayersLanguage("random_bonus_unreceived_inbox_message"));
    answer.randomLoginBonusInbox->id = inboxId;
    answer.randomLoginBonusInbox->valid = true;
}

}  // namespace

void addLoginBonusHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::LoginBonusShow, [](const LoginBonusShowReq&, LoginBonusShowRes& answer) {
        LoginCalendar::refresh();
        answer.loginBonusData = GameData::INSTANCE->loginBonusData;
    });
    handlers.on(Api::ReceiveLoginBonus, receiveDay);
    handlers.on(Api::RandomLoginBonusReceive, [&server](const RandomLoginBonusReceiveReq& request,
                                                        RandomLoginBonusReceiveRes& answer) {
        RandomLoginBonusData& draws = *GameData::INSTANCE->randomLoginBonusData;
        std::int64_t at = Rules::timeOf(request.givenAt);
        if (!draws.CanDrawRandomLoginBonus(at)) at += Rules::LEEWAY;  // the game's clock may be ahead
        Rules::demand(draws.CanDrawRandomLoginBonus(at), "today's prize is drawn already");
        draws.lastBasicRewardGivenAt = at;
        const RandomLoginBonusHolder& prizes = *RandomLoginBonusHolder::INSTANCE;
        Ref<RandomLoginBonus> prize =
            prizes.GetRandomLoginBonusFromOddsValueInTotalOddsValue(randomInt(0, prizes.GetTotalOddsValue()));
        answer.randomLoginBonusId = prize->id;
        answer.randomLoginBonusLogID = server.luckyDraws.add(server.playerId, prize->id);
        givePrize({prize->present_count, prize->present_id_in_type, prize->present_type},
                  answer.randomLoginBonusLogID * 2, answer);
    });
    handlers.on(Api::RandomLoginBonusAdd, [&server](const RandomLoginBonusAddReq& request,
                                                    RandomLoginBonusAddRes& answer) {
        int id = server.luckyDraws.takeSecond(server.playerId, request.randomLoginBonusLogID);
        Ref<RandomLoginBonus> prize = RandomLoginBonusHolder::INSTANCE->FindById(id);
        Rules::demand(bool(prize), "there is no second prize to take");
        Rules::watchVideo(RewardVideoType::RANDOM_BONUS_ADD, request.givenAt);
        givePrize({prize->add_present_count, prize->add_present_id_in_type, prize->add_present_type},
                  request.randomLoginBonusLogID * 2 + 1, answer);
    });
}
