#include "features/lottery/LotteryManager.h"

#include "core/CommonUtil.h"
#include "core/LotteryKind.h"
#include "core/UpdatedStatus.h"
#include "core/VideoLottery.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"

// The answer is taken into the player's state before the caller goes on.
template <class Request, class Response>
static Reply<Response> ask(const Endpoint<Request, Response>& call, const Request& request,
                           const Func<void(const Response&)>& receive) {
    Reply<Response> reply;
    auto network = NetworkManager::Instance();
    network->Post(call, request, reply, {network, [reply, receive](Ref<Response> answer) {
                                             receive(*answer);
                                             reply.Take(answer);
                                         }});
    return reply;
}

Reply<SingleLotteryDrawPurchaseRes> LotteryManager::DrawSingleLottery(SingleDrawMethod method) {
    SingleLotteryDrawPurchaseReq request;
    request.purchaseMethod = method;
    request.updatedStatus = PaySingleDraw(method)->ConvertToHash();
    request.purchasedAt = CommonUtil::DeviceTime();
    return ask<SingleLotteryDrawPurchaseReq, SingleLotteryDrawPurchaseRes>(
        Api::SingleLotteryDrawPurchase, request,
        [method, at = request.purchasedAt](const SingleLotteryDrawPurchaseRes& answer) {
            ReceiveSingleDraw(answer.decoId, method, at);
        });
}

Reply<LuckyBagDrawRes> LotteryManager::DrawLuckyBag() {
    LuckyBagDrawReq request;
    request.drawnAt = CommonUtil::DeviceTime();
    return ask<LuckyBagDrawReq, LuckyBagDrawRes>(Api::LuckyBagDraw, request,
                                                 [at = request.drawnAt](const LuckyBagDrawRes& answer) {
                                                     ReceiveLuckyBag(answer.lotteryId, answer.decoIds, at);
                                                 });
}

ServerReply LotteryManager::PurchaseLuckyBag(int lotteryId) {
    LuckyBagPurchaseReq request;
    request.lotteryId = lotteryId;
    request.updatedStatus = BuyLuckyBag(lotteryId, CommonUtil::DeviceTime())->ConvertToHash();
    request.purchasedAt = GetLuckyBagHistoryFromLotteryId(lotteryId)->purchasedAt;
    return NetworkManager::Instance()->Ask(Api::LuckyBagPurchase, request);
}

Reply<VideoDecoLotteryReceiveRes> LotteryManager::ReceiveVideoDecos() {
    VideoDecoLotteryReceiveReq request;
    request.givenAt = CommonUtil::DeviceTime();
    return ask<VideoDecoLotteryReceiveReq, VideoDecoLotteryReceiveRes>(
        Api::VideoDecoLotteryReceive, request,
        [at = request.givenAt](const VideoDecoLotteryReceiveRes& answer) {
            answer.reward->givenAt = at;
            VideoLottery::Receive(answer.reward);
        });
}

static bool happens(const char* rate) {
    return randomInt(0, LotteryKind::WHOLE) < SettingHolder::INSTANCE->FindValueByKey(rate);
}
bool LotteryManager::DrawWhetherShowURPromise() { return happens("lottery_ur_promise_bg_rate"); }
bool LotteryManager::DrawWhetherShowPickupPromise() {
    return happens("lottery_pickup_promise_kusudama_rate");
}
