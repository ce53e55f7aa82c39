#include "net/NetworkManager.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/Environment.h"
#include "core/records/LocalSaveData.h"
#include "core/services/ServerCalls.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Attempt.h"
#include "engine/base/Frame.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/system/Device.h"
#include "net/DockModule.h"
#include "net/FarmEdits.h"
#include "net/ShopModule.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/ErrorPopup.h"
#include "net/services/MainScreen.h"
#include "net/services/Store.h"
#include "net/wire/ApiConstants.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/PomuNetworkError.h"
#include "net/wire/SessionApi.h"

COMPONENT(NetworkManager, Component)
FIELDS(NetworkManager, useRawData, useClientJson, requestDelaySeconds, responseDelaySeconds,
       waitBeforeStartTransmission)

namespace {

constexpr float TIMEOUT_INTERVAL = 60;  // seconds of connecting, after which the call fails
constexpr float PROMPT = 10;            // an answer within so many seconds shows that the connection works

// The calls on the way from the title to the farm. Pending farm actions aren't sent ahead of them: they need
// the session that these calls begin.
bool isWayIn(const ApiCall& call) {
    return call.endpoint == &Api::CreateUser || call.endpoint == &Api::CreateSession ||
           call.endpoint == &Api::GetAssetList || call.endpoint == &Api::Login;
}

// Up to a second more or less than the setting.
float aboutSeconds(int setting) { return float(setting + randomInt(-1, 2)); }

// What src/core reports to the server when it changes the player's state.
struct CallsOfTheState : ServerCalls {
    void StartPresentDelivery(int slot, const Action<>& onSuccess) override {
        StartPresentDeliveryReq request;
        request.index = slot;
        NetworkManager::Instance()->StartPresentDelivery(request).Then({onSuccess, {}});
    }
    void StoreFavoriteStateChange(int decoId, bool isFavorite) override {
        NetworkManager::Instance()->StoreFavoriteStateChange(decoId, isFavorite);
    }
};

}  // namespace

void NetworkManager::OnCreated() {
    SingletonComponent::OnCreated();
    dockModule = make<DockModule>(this);
    shopModule = make<ShopModule>(this);
    ReloadOfflineMode(false);
    provided<ServerCalls> = make<CallsOfTheState>();
    farmEdits = make<FarmEdits>(this);
    onPause.add({this, &NetworkManager::OnPause});
    SaveDataManager::onReset.add({this, [this] {
                                      farmEdits->Forget();
                                      ReloadOfflineMode(false);
                                      useClientJson = false;
                                  }});
}

void NetworkManager::OnUpdate() {
    UpdateApiObjectQueue(frame.seconds);
    farmEdits->Keep();
}

void NetworkManager::OnPause(bool isPaused) {
    if (!isPaused) return;
    PostQueuedFarmActions();
    PostFavoriteStateChangesIfChanged();
    farmEdits->KeepUntilAnswered();
}

Ref<ApiCall> NetworkManager::MakeCall(const EndpointInfo& to, const void* request) const {
    Ref<ApiCall> call = make<ApiCall>();
    call->endpoint = &to;
    call->rules = to.rules;
    call->url = GameData::INSTANCE->localSaveData->serverData->GetBaseURL() + to.path;
    call->json = toJson(request, to.request);
    call->response = &to.response;
    call->session = GameData::INSTANCE->sessionData;
    call->isRaw = useRawData;
    return call;
}

ServerReply NetworkManager::Post(const Ref<ApiCall>& call) {
    if (Ref<ApiCall> edits = farmEdits->MakeRepetition()) Enqueue(edits);
    if (farmEdits->AreReady()) {
        if (!isWayIn(*call)) UpdateFarm();
        // Farm actions that weren't sent now are due in the next frame, unless Enqueue resets the wait.
        waitElapsed = waitBeforeStartTransmission;
    }
    PostFavoriteStateChangesIfChanged();
    Enqueue(call);
    // Reports the lowest of the new levels. This report comes through Post, too, which reports the next.
    if (addLevel > 0) {
        LevelUpReq request;
        request.newLv = UserDataManager::GetLevel() - --addLevel;
        IncreasePlayerLevel(request);
    }
    return call->reply;
}

void NetworkManager::Enqueue(const Ref<ApiCall>& call) {
    queue.add(call);
    if (queue.size() == 1) waitElapsed = timeoutElapse = 0;
}

QueueTurn NetworkManager::TakeTurn() {
    Ref<ApiCall> call = make<ApiCall>();
    call->turn = make<QueueTurn::Place>();
    Post(call);
    return QueueTurn(call->turn);
}

void NetworkManager::UpdateApiObjectQueue(float seconds) {
    SendFarmActionsWhenDue(seconds);
    if (!queue.size()) return;
    Ref<ApiCall> head = queue[0];
    if (head->turn) {
        head->turn->hasCome = true;
        if (head->turn->isOver) {
            queue.remove(head);
            timeoutElapse = 0;
        }
        return;
    }
    if (head->state == ApiCall::State::CONNECTING) {
        if (timeoutElapse >= TIMEOUT_INTERVAL) {
            timeoutElapse = 0;
            head->TimeOut();
        } else {
            timeoutElapse += seconds;
            head->secondsConnecting += seconds;
        }
    }
    Advance(head);
}

// One step a frame.
void NetworkManager::Advance(const Ref<ApiCall>& call) {
    switch (call->state) {
        case ApiCall::State::WAITING: call->state = ApiCall::State::STANDBY; return;
        case ApiCall::State::STANDBY:
            if (!GameData::INSTANCE->env->IsConnectedNetwork()) {
                call->FailWithoutNetwork();
                return;
            }
            call->state = ApiCall::State::CONNECTING;
            call->sending = start(Send(call));
            return;
        case ApiCall::State::CONNECTING:
            if (!call->sending.running()) call->state = ApiCall::State::RESPONSE_READY;
            return;
        case ApiCall::State::RESPONSE_READY: call->Handle(versions); return;
        case ApiCall::State::FINISH:
            if (call->secondsConnecting < PROMPT) timeoutElapse = 0;
            queue.remove(call);
            return;
        case ApiCall::State::NETWORK_ERROR: RaiseNetworkError(call); return;
    }
}

// Without a whole answer it tries again, after longer and longer waits. The server knows a request that it
// has already answered and does nothing twice.
Routine NetworkManager::Send(Ref<ApiCall> call) {
    for (int attempt = 0;; ++attempt) {
        if (requestDelaySeconds > 0) co_await seconds(aboutSeconds(requestDelaySeconds));
        HttpRequest request = call->MakeRequest();
        if (responseDelaySeconds > 0)
            request.url += "?sleep=" + std::to_string(int(aboutSeconds(responseDelaySeconds)));
        farmEdits->Keep();  // stored edits of this call count as unanswered from here on
        call->exchange = service<HttpClient>().Send(request);
        co_await until([call] { return call->exchange->IsOver(); });
        if (call->HasWholeAnswer() || attempt == ApiConstants::RETRIES) co_return;
        float wait = ApiConstants::RETRY_SECONDS[attempt];
        logInfo(call->url + " is not answered: again in " + std::to_string(int(wait)) + " s");
        co_await seconds(wait);
    }
}

// Empties the queue before it reports the failures, since callers may then make new calls.
void NetworkManager::RaiseNetworkError(const Ref<ApiCall>& failed) {
    auto& popup = service<ErrorPopup>();
    if (!failed->redirectLocation.empty()) redirectLocation = failed->redirectLocation;
    if (!popup.IsShown()) {
        bool isClockWrong = failed->error.errorCode == PomuNetworkError::DEVICE_TIME_GAP;
        popup.Show(failed->error.title, isClockWrong && !service<MainScreen>().Exists()
                                            ? LocalizeHolder::INSTANCE->GetText("date_setting_gap_error")
                                            : failed->error.message);
    }
    farmEdits->EndSession();
    List<Ref<ApiCall>> all = std::exchange(queue, {});
    for (const Ref<ApiCall>& call : all) call->Stop();
    for (const Ref<ApiCall>& call : all)
        attempt("Handling the failure of " + call->url,
                [call] { call->Fail(ApiConstants::ERROR_IO, PomuNetworkError::NONE); });
}

void NetworkManager::Reset() {
    addLevel = 0;
    favoriteDecoChanges = {};
    for (const Ref<ApiCall>& call : std::exchange(queue, {})) call->Stop();
    farmEdits->KeepUntilAnswered();
    farmEdits = make<FarmEdits>(this);  // the next farm may be another one
    redirectLocation = "";
    versions = {};
    service<Store>().ClearPurchasingDatas();
    CommonUtil::ResetServerDeltaTime();
    ReloadOfflineMode(false);
}

void NetworkManager::SetOfflineMode() {
    if (!dummyNetwork) PostQueuedFarmActions();
    offlineMode = true;
    if (!dummyNetwork) dummyNetwork = object.add<DummyNetworkManager>();
}

// Doesn't stop a request that was sent already, since its answer brings the key of the next one.
void NetworkManager::SetOnlineMode() {
    if (offlineMode)
        for (int i = queue.size(); i-- > 0;)
            if (queue[i]->state < ApiCall::State::CONNECTING) {
                queue[i]->Stop();
                queue.removeAt(i);
            }
    offlineMode = false;
    destroyNow(dummyNetwork);
}

void NetworkManager::ReloadOfflineMode(bool isTest) {
    offlineMode = !isTest && GameData::INSTANCE->localSaveData->serverData->useDummy;
    if (!offlineMode) destroyNow(dummyNetwork);
    if (offlineMode && !dummyNetwork) dummyNetwork = object.add<DummyNetworkManager>();
}
