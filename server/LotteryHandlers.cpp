// Draws of decos: one for jewels or a ticket, a bag once a week, and one for a video.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LotteryData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LotteryHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/VideoFreeLotteryDecoHolder.h"
#include "engine/base/Random.h"
#include "net/wire/LotteryApi.h"

namespace {

constexpr int NORMAL = 1, RARE = 2, SUPER_RARE = 3, ULTRA_RARE = 4;

int setting(const char* key) { return SettingHolder::INSTANCE->FindValueByKey(key); }
LotteryData& lottery() { return *GameData::INSTANCE->lotteryData; }

List<int> lineup(int rarity, bool pickup) {
    List<int> decos;
    for (const Ref<Lottery>& row : LotteryHolder::INSTANCE->rows)
        if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(row->deco_id);
            deco && deco->rarity == rarity && row->pickup == pickup)
            decos.add(deco->id);
    return decos;
}

// By the odds that the shop shows: half of the ultra rare ones come from those shown first.
int drawDeco() {
    int ultraRare = setting("lottery_ur_rate") / 2 * 2, pickup = setting("lottery_sr_pickup_rate");
    int drawn = randomInt(0, 10000);
    List<int> decos = drawn < ultraRare ? lineup(ULTRA_RARE, drawn < ultraRare / 2)
                                        : lineup(SUPER_RARE, drawn < ultraRare + pickup);
    if (!decos.size()) throw Error("the lottery has no deco for the odds of " + std::to_string(drawn));
    return decos[randomInt(0, decos.size())];
}

// A full card is a ticket.
void stamp(UpdatedStatus& counts) {
    constexpr int FULL_CARD = 5;
    if (++lottery().stampCount < FULL_CARD) return;
    lottery().stampCount = 0;
    int ticket = setting("lottery_ticket_item_id");
    UserDataManager::AddItem(ticket, 1, false);
    counts.UpdateItem(ticket);
}

void drawOne(const SingleLotteryDrawPurchaseReq& request, SingleLotteryDrawPurchaseRes& answer) {
    constexpr int FOR_JEWELS = 1, FOR_A_TICKET = 2;
    Rules::demand(!setting("lottery_lock_enabled"), "the lottery is closed");
    int price = 0;
    UpdatedStatus counts;
    if (request.purchaseMethod == FOR_A_TICKET) {
        int ticket = setting("lottery_ticket_item_id");
        Rules::demand(UserDataManager::UseItem(ticket, 1), "there is no lottery ticket");
        counts.UpdateItem(ticket);
    } else {
        Rules::demand(request.purchaseMethod == FOR_JEWELS, "there is no such way to pay");
        Rules::payJewels(price = setting("lottery_single_jewel_cost"));
        stamp(counts);
    }
    Balance::compare(request.updatedStatus, counts, "paying for the lottery");

    answer.decoId = drawDeco();
    UserDataManager::AddDeco(answer.decoId, 1);
    Ref<LotterySingleHistory> draw = make<LotterySingleHistory>();
    draw->id = lottery().singleHistories.size() + 1;
    draw->decoId = answer.decoId;
    draw->jewelPrice = price;
    draw->purchasedAt = Rules::timeOf(request.purchasedAt);
    draw->purchasedMethod = request.purchaseMethod;
    lottery().singleHistories.insert(0, draw);
}

void drawBag(const LuckyBagDrawReq& request, LuckyBagDrawRes& answer) {
    Rules::demand(!setting("lottery_lock_enabled"), "the lottery is closed");
    Ref<LotteryLuckyBagHistory> bag = make<LotteryLuckyBagHistory>();
    bag->drawnAt = Rules::timeOf(request.drawnAt);
    for (const Ref<LotteryLuckyBagHistory>& earlier : lottery().luckyBagHistories)
        Rules::demand(earlier->GetPeriodNumber() < bag->GetPeriodNumber(),
                      "this week's bag is drawn already");
    bag->id = lottery().luckyBagHistories.size() + 1;
    bag->decoIds = List<int>{};
    for (int i = 0; i < setting("lottery_lucky_bag_decos"); ++i) bag->decoIds.add(drawDeco());
    lottery().luckyBagHistories.insert(0, bag);
    answer.lotteryId = bag->id;
    answer.decoIds = bag->decoIds;
}

// Later than in its week, too: who saw the offer may take it.
void buyBag(const LuckyBagPurchaseReq& request, ApiResponse&) {
    Ref<LotteryLuckyBagHistory> bag = lottery().luckyBagHistories.find(
        [&request](const Ref<LotteryLuckyBagHistory>& drawn) { return drawn->id == request.lotteryId; });
    Rules::demand(bag && !bag->isPurchased,
                  "lucky bag " + std::to_string(request.lotteryId) + " isn't for sale");
    Rules::payJewels(bag->jewelPrice = setting("lottery_lucky_bag_jewel_cost"));
    bag->isPurchased = true;
    bag->purchasedAt = std::min(Rules::timeOf(request.purchasedAt), bag->GetPurchasePeriodDeadlineMillSec());
    UpdatedStatus counts;
    for (int deco : bag->decoIds) {
        UserDataManager::AddDeco(deco, 1);
        counts.UpdateDeco(deco);
    }
    stamp(counts);
    Balance::compare(request.updatedStatus, counts, "buying a lucky bag");
}

// New videos come at 16:00 Japanese time.
std::int64_t videoDay(std::int64_t time) { return (time - 7 * 3600000) / CommonUtil::DAY; }

Ref<VideoFreeLotteryDeco> drawVideoKind() {
    const List<Ref<VideoFreeLotteryDeco>>& kinds = VideoFreeLotteryDecoHolder::INSTANCE->rows;
    int odds = 0;
    for (const Ref<VideoFreeLotteryDeco>& kind : kinds) odds += kind->odds;
    int drawn = odds > 0 ? randomInt(0, odds) : 0;
    for (const Ref<VideoFreeLotteryDeco>& kind : kinds)
        if ((drawn -= kind->odds) < 0) return kind;
    throw Error("the video lottery has nothing to draw");
}

// The rarer ones are those of the same kind, and a few that only the lottery has.
List<int> videoDecos(const VideoFreeLotteryDeco& kind, int rarity) {
    List<int> decos;
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindTypeDecos(DecoType(kind.deco_type)))
        if (deco->rarity == rarity && deco->IsOriginal() && !deco->limited) decos.add(deco->id);
    if (rarity == RARE)
        for (int extra : kind.extra_decos) decos.add(extra);
    return decos;
}

void drawForVideo(const VideoDecoLotteryReceiveReq& request, VideoDecoLotteryReceiveRes& answer) {
    List<Ref<VideoDecoLotteryHistory>>& draws = GameData::INSTANCE->videoDecoLotteryData->histories;
    Ref<VideoDecoLotteryHistory> draw = make<VideoDecoLotteryHistory>();
    draw->givenAt = Rules::timeOf(request.givenAt);
    int today = 0;
    for (const Ref<VideoDecoLotteryHistory>& earlier : draws)
        today += videoDay(earlier->givenAt) == videoDay(draw->givenAt);
    Rules::demand(today < setting("video_lottery_watching_video_count"), "there were enough videos today");
    Rules::watchVideo(RewardVideoType::VIDEO_LOTTERY, draw->givenAt);

    Ref<VideoFreeLotteryDeco> kind = drawVideoKind();
    List<int> decos = videoDecos(*kind, randomInt(0, 100) < kind->normal_rarity_rate ? NORMAL : RARE);
    if (!decos.size()) decos = videoDecos(*kind, NORMAL);
    if (!decos.size())
        throw Error("the video lottery has no deco of type " + std::to_string(kind->deco_type));
    draw->decoId = decos[randomInt(0, decos.size())];
    draw->decoCount = randomInt(0, 100) < kind->two_deco_rate ? 2 : 1;
    if (MaxDirectory::CheckWontGoOverMaxDeco(draw->decoId, draw->decoCount))
        UserDataManager::AddDeco(draw->decoId, draw->decoCount);
    draws.insert(0, draw);
    answer.reward = draw;
}

}  // namespace

void addLotteryHandlers(Handlers& handlers) {
    handlers.on(Api::SingleLotteryDrawPurchase, drawOne);
    handlers.on(Api::LuckyBagDraw, drawBag);
    handlers.on(Api::LuckyBagPurchase, buyBag);
    handlers.on(Api::VideoDecoLotteryReceive, drawForVideo);
}
