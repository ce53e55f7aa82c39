// Draws of decos: one for jewels or a ticket, a bag once a week, and one for a video.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/LotteryKind.h"
#include "core/LotteryRules.h"
#include "core/UpdatedStatus.h"
#include "core/VideoLottery.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/LotteryApi.h"

static void demandOpen() { Rules::demand(!LotteryRules::IsClosed(), "the lottery is closed"); }

static void drawOne(const SingleLotteryDrawPurchaseReq& request, SingleLotteryDrawPurchaseRes& answer) {
    demandOpen();
    SingleDrawMethod method = request.purchaseMethod;
    Rules::demand(LotteryRules::CanPaySingleDrawCost(method), "there is nothing to pay the draw with");
    Balance::compare(request.updatedStatus, *LotteryRules::PaySingleDraw(method), "paying for the lottery");
    answer.decoId = LotteryKind::DrawDeco();
    LotteryRules::ReceiveSingleDraw(answer.decoId, method, Rules::timeOf(request.purchasedAt))->id =
        GameData::INSTANCE->lotteryData->singleHistories.size();
}

// Draws the decos of a bag, each once as long as there are others, and puts the rarest last.
static List<int> fillBag() {
    List<int> decos;
    for (int i = 0; i < setting("lottery_lucky_bag_decos"); ++i) decos.add(LotteryKind::DrawDeco(decos));
    const DecoHolder& table = *DecoHolder::INSTANCE;
    decos.sort([&table](int a, int b) {
        return std::pair(table.FindRarity(a), a) < std::pair(table.FindRarity(b), b);
    });
    return decos;
}

static void drawBag(const LuckyBagDrawReq& request, LuckyBagDrawRes& answer) {
    demandOpen();
    std::int64_t at = Rules::timeOf(request.drawnAt);
    // Checks the current week, too, so that an old `drawnAt` doesn't bring a second bag.
    for (std::int64_t time : {at, CommonUtil::DeviceTime() + Rules::LEEWAY})
        Rules::demand(LotteryRules::CanDrawLuckyBag(time), "this week's bag is drawn already");
    answer.lotteryId = GameData::INSTANCE->lotteryData->luckyBagHistories.size() + 1;
    answer.decoIds = fillBag();
    LotteryRules::ReceiveLuckyBag(answer.lotteryId, answer.decoIds, at);
}

// A bag can still be bought after its week: the player may have seen the offer in time.
static void buyBag(const LuckyBagPurchaseReq& request, ApiResponse&) {
    Rules::demand(LotteryRules::CanPurchaseLuckyBag(request.lotteryId),
                  "lucky bag " + std::to_string(request.lotteryId) + " isn't for sale, or too dear");
    Balance::compare(request.updatedStatus,
                     *LotteryRules::BuyLuckyBag(request.lotteryId, Rules::timeOf(request.purchasedAt)),
                     "buying a lucky bag");
}

static void drawForVideo(const VideoDecoLotteryReceiveReq& request, VideoDecoLotteryReceiveRes& answer) {
    std::int64_t at = Rules::timeOf(request.givenAt);
    Rules::demand(VideoLottery::GetVideosLeft(at) > 0, "there were enough videos today");
    Rules::watchVideo(RewardVideoType::VIDEO_LOTTERY, at);
    answer.reward = VideoLottery::Draw(at);
    VideoLottery::Receive(answer.reward);
}

void addLotteryHandlers(Handlers& handlers) {
    handlers.on(Api::SingleLotteryDrawPurchase, drawOne);
    handlers.on(Api::LuckyBagDraw, drawBag);
    handlers.on(Api::LuckyBagPurchase, buyBag);
    handlers.on(Api::VideoDecoLotteryReceive, drawForVideo);
}
