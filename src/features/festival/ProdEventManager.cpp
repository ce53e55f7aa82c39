#include "features/festival/ProdEventManager.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/ProdEventData.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Log.h"
#include "net/NetworkManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

namespace {

ProdEventData& data() { return *GameData::INSTANCE->prodEventData; }
std::int64_t lastMyRankFetchTime = 0;

void takeOver(int point, int rank) {
    data().status->point = point;
    data().status->rank = rank;
    ProdEventManager::ResetLastMyRankFetchTime();
}

Reply<ProdEventRankingRes> fetchRanking(const Endpoint<ProdEventRankingReq, ProdEventRankingRes>& endpoint) {
    ProdEventRankingReq request;
    request.prodEventId = ProdEventManager::GetEventId();
    return NetworkManager::Instance()->Ask(
        endpoint, request, [own = UserDataManager::GetUserId()](auto& answer) {
            if (!answer.statuses) answer.statuses = List<Ref<SocialProdEventStatus>>{};
            Ref<SocialProdEventStatus> line = answer.statuses.find(
                [own](const Ref<SocialProdEventStatus>& each) { return each->userId == own; });
            if (line) takeOver(line->point, line->rank);
        });
}

}  // namespace

void ProdEventManager::JoinProdEvent(std::int64_t joinedTime) {
    ProdEventStartReq request;
    request.prodEventId = ProdEventManager::GetEventId();
    request.startTime = joinedTime;
    NetworkManager::Instance()->Ask(Api::ProdEventStart, request);
    data().status->joinedAt = joinedTime;
    lastMyRankFetchTime = 0;  // fetch the rank soon: before joining, the player had none
}

void ProdEventManager::FetchProdEventInfo() {
    ProdEventShowReq request;
    request.getAt = CommonUtil::DeviceTime();
    NetworkManager::Instance()->Ask(Api::ProdEventShow, request, [](auto& answer) {
        if (!answer.prodEvent) return logWarning("The server told of an event, but not which");
        if (answer.prodEvent->id == ProdEventManager::GetEventId()) return;
        data().prodEvent = answer.prodEvent;
        data().status = make<ProdEventStatus>();
    });
}

// ---- The notice that the event ends soon
static bool endsSoonUnnoticed() {
    std::int64_t now = CommonUtil::DeviceTime();
    return ProdEventManager::GetProdEventState(now) == ProdEventManager::ProdEventState::PROD_AND_GET_POINT &&
           now >= ProdEventManager::GetGetPointStateEndtime() - CommonUtil::DAY &&
           !(data().popup && data().popup->lastCheckedProdEventId == ProdEventManager::GetEventId());
}
static void onNoticed() {
    ProdEventPopupShownReq request;
    request.checkedAt = CommonUtil::DeviceTime();
    request.prodEventId = ProdEventManager::GetEventId();
    NetworkManager::Instance()->Ask(Api::ProdEventPopupShown, request);
    data().popup = make<ProdEventPopupShownData>(request.checkedAt, request.prodEventId);
}
bool ProdEventManager::ShowProdEventWillFinishSoonPopup() {
    auto popups = PopupManager::Instance();
    if (service<TutorialState>().IsTutorial() || !endsSoonUnnoticed() ||
        !popups->CanOpenNonInteractivePopup(true, 0, false))
        return false;
    auto popup = popups->CreateOkPopup(&onNoticed);
    popup->SetTitle(GetEventTitle());
    popup->SetBodyText(LocalizeHolder::INSTANCE->GetText("prod_event_will_finish_soon", GetEventTitle()));
    return true;
}

// ---- Rankings
Reply<ProdEventRankingRes> ProdEventManager::FetchProdEventRankingTop() {
    return fetchRanking(Api::ProdEventRankingTopShow);
}
Reply<ProdEventRankingRes> ProdEventManager::FetchProdEventFollowRanks() {
    return fetchRanking(Api::ProdEventFollowShow);
}
void ProdEventManager::FetchMyProdEventRank(const Action<>& onSuccess) {
    ProdEventRankingReq request;
    request.prodEventId = ProdEventManager::GetEventId();
    auto takeRank = [](auto& answer) {
        if (answer.status) takeOver(answer.status->point, answer.status->rank);
    };
    NetworkManager::Instance()->Ask(Api::ProdEventRankShow, request, takeRank).Then({onSuccess, {}});
}
bool ProdEventManager::ShouldRefetchMyRank(std::int64_t now) {
    constexpr std::int64_t INTERVAL = 5 * 60000;
    if (!HasJoinedProdEvent()) return false;
    ProdEventState state = GetProdEventState(now);
    if (state == ProdEventState::RESULT)
        return lastMyRankFetchTime < data().prodEvent->aggregationCompletedAt;
    return state == ProdEventState::PROD_AND_GET_POINT && now >= lastMyRankFetchTime + INTERVAL;
}
void ProdEventManager::ResetLastMyRankFetchTime() { lastMyRankFetchTime = CommonUtil::DeviceTime(); }

bool ProdEventManager::IsDontShowRankingMode() { return !UserDataManager::GetProdEventShowRanking(); }
void ProdEventManager::SetDontShowRankingMode(bool dontShowRankingMode) {
    UserDataManager::SetProdEventShowRanking(!dontShowRankingMode);
}
