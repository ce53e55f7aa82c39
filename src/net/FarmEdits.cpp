#include "net/FarmEdits.h"

#include <utility>

#include "core/CryptoUtil.h"
#include "core/GameData.h"
#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"
#include "net/wire/PomuNetworkError.h"

// The edits of one farm as the device stores them.
struct KeptFarmActions {
    int userId = 0;
    List<Ref<FarmAction>> unanswered;
    bool isLate = false;   // the unanswered ones were sent as late ones
    Ref<Session> session;  // of the unanswered ones; null if there are none
    List<Ref<FarmAction>> unsent;
};
FIELDS(KeptFarmActions, userId, unanswered, isLate, session, unsent)

static KeptFarmActions readKept(const std::string& key) {
    if (!Preferences::has(key)) return {};
    try {
        return fromJson<KeptFarmActions>(StorageManager::Decode(Preferences::get(key)));
    } catch (const Error& error) {
        logWarning(std::string("The last edits of the farm can't be read: ") + error.what());
        return {};
    }
}

static UpdateFarmReq requestOf(const ApiCall& batch) { return fromJson<UpdateFarmReq>(batch.json); }

static bool waitsAgain(const Ref<ApiCall>& batch) {
    return batch->IsOver() && batch->effect == ApiCall::Effect::NONE;
}

static void addAll(const List<Ref<FarmAction>>& to, const List<Ref<FarmAction>>& more) {
    for (const Ref<FarmAction>& edit : more) to.add(edit);
}

// ---- Waiting, and being sent
int FarmEdits::Add(const char* type, const std::string& request) {
    waiting.add(make<FarmAction>(request, type, run, ++made));
    userId = Now::SavedUserId();
    return waiting.size();
}

bool FarmEdits::AreReady() const { return hasSession && (waiting.size() || batches.find(&waitsAgain)); }

Ref<ApiCall> FarmEdits::MakeBatchOfWaiting() {
    TakeBack();
    Ref<ApiCall> batch = MakeBatch({std::exchange(waiting, {}), userId, !hasSession});
    // After a refusal, the player sees another farm than the server has. The way back to the title loads the
    // server's.
    if (hasSession)
        batch->onSuccess = [it = &*batch](const AnyRef& answer, const HttpExchange&) {
            if (Ref<UpdateFarmRes>(answer)->refused) it->Refuse(PomuNetworkError::NOT_ALLOWED);
        };
    batch->mayBeRefused = !hasSession;
    batches.add(batch);
    return batch;
}

Ref<ApiCall> FarmEdits::BeginSession() {
    TakeBack();
    Ref<ApiCall> batch = waiting.size() ? MakeBatchOfWaiting() : nullptr;
    hasSession = true;
    return batch;
}

// ---- Without an answer
Ref<ApiCall> FarmEdits::MakeRepetition() {
    TakeBack();
    for (Ref<ApiCall>& batch : batches) {
        if (!batch->IsOver()) continue;
        Ref<ApiCall> again = MakeBatch(requestOf(*batch));
        again->session = batch->session;
        again->effect = ApiCall::Effect::UNKNOWN;
        again->mayBeRefused = true;
        return batch = again;
    }
    return nullptr;
}

// Edits of batches that the server hasn't carried out wait again, ahead of all newer ones.
void FarmEdits::TakeBack() {
    List<Ref<FarmAction>> all;
    for (const Ref<ApiCall>& batch : std::exchange(batches, {})) {
        if (batch->effect == ApiCall::Effect::KNOWN) continue;
        if (waitsAgain(batch))
            addAll(all, requestOf(*batch).actions);
        else
            batches.add(batch);
    }
    addAll(all, waiting);
    waiting = all;
}

// If the server says that the session is over, the edits are sent again in the next one. This is safe even if
// the batch had arrived before, since the server recognises edits by their run and number. Those that older
// versions of the game stored have neither, and are dropped.
Ref<ApiCall> FarmEdits::MakeBatch(const UpdateFarmReq& request) const {
    Ref<ApiCall> batch = network->MakeCall(Api::UpdateFarm, &request);
    if (!request.actions.find([](const Ref<FarmAction>& edit) { return !edit->run; }))
        batch->onFailure = [it = &*batch](int, int errorCode) {
            if (errorCode == PomuNetworkError::NO_SESSION) it->effect = ApiCall::Effect::NONE;
        };
    return batch;
}

void FarmEdits::Forget() {
    waiting = {};
    batches = {};
}

// ---- On the device
FarmEdits::FarmEdits(const Handle<NetworkManager>& through)
    : network(through), run(CryptoUtil::DrawNumber()) {}

void FarmEdits::Open() {
    hasSession = false;
    std::string keyOfFarm = GameData::INSTANCE->localSaveData->KeyOfEdits();
    if (key == keyOfFarm) return;
    KeepUntilAnswered();
    Forget();
    key = keyOfFarm;
    KeptFarmActions kept = readKept(key);
    userId = kept.userId;
    waiting = kept.unsent;
    if (kept.session) {
        Ref<ApiCall> batch = MakeBatch({kept.unanswered, kept.userId, kept.isLate});
        batch->session = make<SessionData>();
        batch->session->sessionId = kept.session->sessionId;
        batch->session->cryptoKey = kept.session->cryptoKey;
        batch->effect = ApiCall::Effect::UNKNOWN;
        batch->Stop();  // as if its connection had just failed: MakeRepetition sends it again
        batches.add(batch);
    }
    areKept = batches.size() || waiting.size();
}

void FarmEdits::KeepUntilAnswered() {
    areKept = !key.empty();
    Keep();
}

void FarmEdits::Keep() {
    if (!areKept) return;
    TakeBack();
    KeptFarmActions left{userId};
    for (const Ref<ApiCall>& batch : batches) {
        UpdateFarmReq request = requestOf(*batch);
        if (batch->effect == ApiCall::Effect::NONE) {
            addAll(left.unsent, request.actions);
            continue;
        }
        // At most one batch is unanswered: calls go out one at a time, and it is repeated before all others.
        left.unanswered = request.actions;
        left.isLate = request.isLate;
        left.session = make<Session>(batch->session->cryptoKey, batch->session->sessionId);
    }
    addAll(left.unsent, waiting);
    areKept = left.unanswered.size() || left.unsent.size();
    if (areKept)
        Preferences::set(key, StorageManager::Encode(toJson(left)));
    else
        Preferences::remove(key);
    Preferences::flush();
}
