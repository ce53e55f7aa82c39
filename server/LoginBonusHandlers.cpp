// Presents for coming back: the calendar's, and a lucky draw with a second prize for a video.

#include <algorithm>

#include "Balance.h"
#include "Handlers.h"
#include "LoginCalendar.h"
#include "LuckyDraws.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/records/LoginBonusData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"
#include "net/wire/LoginBonusApi.h"

namespace {

// ---- The calendar

void payForSurplus(const Item& item, int amount, UpdatedStatus& counts) {
    if (UserDataManager::IsProductionItem(item.id)) {
        Ref<ProductionItem> product = ProductionItemHolder::INSTANCE->FindById(item.id);
        UserDataManager::AddCoin(amount * ((product->order_coin + 1) / 2));
        return;
    }
    int coupon = SettingHolder::INSTANCE->FindValueByKey("coupon_item_id");
    if (item.id == coupon) return UserDataManager::AddExp(amount * item.special_xp);
    int coupons = amount * item.special_coupon;
    int tooMany = std::max(
        coupons + UserDataManager::GetItemCount(coupon) - MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT(), 0);
    if (coupons > tooMany) {
        UserDataManager::AddItem(coupon, coupons - tooMany, false);
        counts.UpdateItem(coupon);
    }
    UserDataManager::AddExp(tooMany * item.special_xp);
}

// What the player can't hold turns into coins, coupons or experience.
void giveItem(int id, int amount, UpdatedStatus& counts) {
    Ref<Item> item = ItemHolder::INSTANCE->FindById(id);
    Rules::demand(bool(item), "there is no item " + std::to_string(id));
    int above = UserDataManager::IsProductionItem(id)
                    ? UserDataManager::GetItemTotalCount() - UserDataManager::GetWarehouseCapacity(true)
                    : UserDataManager::GetItemCount(id) - MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT();
    int surplus = std::clamp(above + amount, 0, amount);
    if (amount > surplus) {
        UserDataManager::AddItem(id, amount - surplus, false);
        counts.UpdateItem(id);
    }
    if (surplus) payForSurplus(*item, surplus, counts);
}

std::int64_t nextPresentTime(const LoginBonus& calendar) {
    if (!calendar.receivedCount) return calendar.startTime;
    std::int64_t last = calendar.lastReceivedAt;
    return last - (last - calendar.startTime) % CommonUtil::DAY + CommonUtil::DAY;
}

void receiveDay(const ReceiveLoginBonusReq& request, ReceiveLoginBonusRes& answer) {
    Ref<LoginBonus> calendar = GameData::INSTANCE->loginBonusData->loginBonuses.find(
        [&request](const Ref<LoginBonus>& each) { return each->id == request.id; });
    Rules::demand(bool(calendar), "there is no login bonus " + std::to_string(request.id));
    std::int64_t at = Rules::timeOf(request.receivedAt);
    Rules::demand(request.count == calendar->receivedCount + 1 && request.count <= calendar->items.size() &&
                      at + Rules::LEEWAY >= nextPresentTime(*calendar) && at < calendar->endTime,
                  "day " + std::to_string(request.count) + " of the login bonus isn't due");

    const LoginBonusItem& day = *calendar->items[calendar->receivedCount];
    UpdatedStatus counts;
    if (day.IsPresentBoxLoginBonus()) {
        answer.rewardBoxItems = Rewards::openBox(day.presentCode);
    } else if (day.IsItemLoginBonus()) {
        giveItem(day.presentCode, day.presentAmount, counts);
    } else {
        UserDataManager::AddPresentItem(day.presentType, day.presentCode, day.presentAmount, counts, false);
    }
    calendar->receivedCount = request.count;
    calendar->lastReceivedAt = at;
    if (!day.IsPresentBoxLoginBonus()) Balance::compare(request.updatedStatus, counts, "a login bonus");
}

// ---- The lucky draw

// A new one every day at noon in Japan.
std::int64_t drawDay(std::int64_t time) { return (time + 21 * 3600000) / CommonUtil::DAY; }

// What the player can't hold now waits in the inbox.
void givePrize(const PresentBoxItem& prize, int drawId, RandomLoginBonusAddRes& answer) {
    constexpr int FROM_THE_DRAW = 5;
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
    Ref<Inbox> message = make<Inbox>();
    message->id = drawId;
    message->type = FROM_THE_DRAW;
    message->message = Rules::inPlayersLanguage("random_bonus_unreceived_inbox_message");
    message->deliveredAt = CommonUtil::DeviceTime();
    message->presentType = prize.presentType;
    message->presentCode = prize.presentCode;
    message->presentCount = prize.presentAmount;
    GameData::INSTANCE->inboxData->inboxes.insert(0, message);
    answer.randomLoginBonusInbox->id = message->id;
    answer.randomLoginBonusInbox->valid = true;
}

}  // namespace

void addLoginBonusHandlers(Handlers& handlers, Game& game) {
    handlers.on(Api::LoginBonusShow, [](const LoginBonusShowReq&, LoginBonusShowRes& answer) {
        LoginCalendar::refresh();
        answer.loginBonusData = GameData::INSTANCE->loginBonusData;
    });
    handlers.on(Api::ReceiveLoginBonus, receiveDay);
    handlers.on(Api::RandomLoginBonusReceive, [&game](const RandomLoginBonusReceiveReq& request,
                                                      RandomLoginBonusReceiveRes& answer) {
        std::int64_t& last = GameData::INSTANCE->randomLoginBonusData->lastBasicRewardGivenAt;
        std::int64_t at = Rules::timeOf(request.givenAt);
        Rules::demand(drawDay(last) < drawDay(at), "today's prize is drawn already");
        last = at;
        const RandomLoginBonusHolder& prizes = *RandomLoginBonusHolder::INSTANCE;
        Ref<RandomLoginBonus> prize =
            prizes.GetRandomLoginBonusFromOddsValueInTotalOddsValue(randomInt(0, prizes.GetTotalOddsValue()));
        answer.randomLoginBonusId = prize->id;
        answer.randomLoginBonusLogID = game.luckyDraws.add(game.playerId, prize->id);
        givePrize({prize->present_count, prize->present_id_in_type, prize->present_type},
                  answer.randomLoginBonusLogID * 2, answer);
    });
    handlers.on(Api::RandomLoginBonusAdd, [&game](const RandomLoginBonusAddReq& request,
                                                  RandomLoginBonusAddRes& answer) {
        int id = game.luckyDraws.takeSecond(game.playerId, request.randomLoginBonusLogID);
        Ref<RandomLoginBonus> prize = RandomLoginBonusHolder::INSTANCE->FindById(id);
        Rules::demand(bool(prize), "there is no second prize to take");
        Rules::watchVideo(RewardVideoType::RANDOM_BONUS_ADD, request.givenAt);
        givePrize({prize->add_present_count, prize->add_present_id_in_type, prize->add_present_type},
                  request.randomLoginBonusLogID * 2 + 1, answer);
    });
}
