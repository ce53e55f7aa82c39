#include "features/lottery/LotteryManager.h"

#include "core/CommonUtil.h"
#include "core/LotteryKind.h"
#include "core/UpdatedStatus.h"
#include "core/VideoLottery.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"

static NetworkManager& network() { return *NetworkManager::Instance(); }

Reply<SingleLotteryDrawPurchaseRes> LotteryManager::DrawSingleLottery(SingleDrawMethod method) {
    SingleLotteryDrawPurchaseReq request;
    request.purchaseMethod = method;
    request.updatedStatus = PaySingleDraw(method)->ConvertToHash();
    request.purchasedAt = CommonUtil::DeviceTime();
    return network().Ask(
        Api::SingleLotteryDrawPurchase, request,
        [method, at = request.purchasedAt](auto& answer) { ReceiveSingleDraw(answer.decoId, method, at); });
}

Reply<LuckyBagDrawRes> LotteryManager::DrawLuckyBag() {
    LuckyBagDrawReq request;
    request.drawnAt = CommonUtil::DeviceTime();
    return network().Ask(Api::LuckyBagDraw, request, [at = request.drawnAt](auto& answer) {
        ReceiveLuckyBag(answer.lotteryId, answer.decoIds, at);
    });
}

ServerReply LotteryManager::PurchaseLuckyBag(int lotteryId) {
    LuckyBagPurchaseReq request;
    request.lotteryId = lotteryId;
    request.updatedStatus = BuyLuckyBag(lotteryId, CommonUtil::DeviceTime())->ConvertToHash();
    request.purchasedAt = GetLuckyBagHistoryFromLotteryId(lotteryId)->purchasedAt;
    return network().Ask(Api::LuckyBagPurchase, request);
}

Reply<VideoDecoLotteryReceiveRes> LotteryManager::ReceiveVideoDecos() {
    VideoDecoLotteryReceiveReq request;
    request.givenAt = CommonUtil::DeviceTime();
    return network().Ask(Api::VideoDecoLotteryReceive, request, [at = request.givenAt](auto& answer) {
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
