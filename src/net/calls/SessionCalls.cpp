// How a device gets its user, its session and the player's whole state, and the regular question for news.

#include <utility>

#include "core/CryptoUtil.h"
#include "core/IapGoods.h"
#include "core/SaveDataManager.h"
#include "core/StorageFull.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/services/DeviceInfo.h"
#include "core/services/ShownBalances.h"
#include "core/tables/JewelHolder.h"
#include "core/tables/LimitedIapHolder.h"
#include "core/tables/MasterTables.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Attempt.h"
#include "net/FarmEdits.h"
#include "net/WrongAnswer.h"
#include "net/calls/Calls.h"
#include "net/services/FestivalEvents.h"
#include "net/services/StartUp.h"
#include "net/services/Store.h"
#include "net/wire/FarmProof.h"
#include "net/wire/SessionApi.h"

namespace {

int serverLanguage() {
    Lang lang = UserDataManager::GetLang();
    return lang == Lang::JA ? 1 : lang == Lang::ZH_TW ? 3 : 2;
}

void startStore() {
    List<std::string> consumables = WelcomePackageHolder::INSTANCE->FindUniqueProductIds();
    for (const Ref<Jewel>& row : JewelHolder::INSTANCE->FindAll()) consumables.add(row->product_id);
    for (const Ref<LimitedIap>& row : LimitedIapHolder::INSTANCE->FindAll()) consumables.add(row->product_id);
    if (std::string dress = IapGoods::DressProductId(); !dress.empty()) consumables.add(dress);
    service<Store>().Initialize(consumables, SubscriptionCourseHolder::INSTANCE->FindUniqueProductIds());
}

// Saves that this device's farm has been entered, so that it is never replaced by a new one. Throws
// StorageFull if the device can't save that.
void keepFarm() {
    bool& isNew = own().localSaveData->isNew;
    if (!std::exchange(isNew, false) || SaveDataManager::SaveLocalData()) return;
    isNew = true;
    throw StorageFull("the device can't keep that its farm has begun");
}

void enterFarmThat(const Func<bool(const OwnFarm&)>& isHere, const ServerReply& found) {
    constexpr int REFUSED = 401;
    LocalSaveData& save = *own().localSaveData;
    std::string before = save.uuid;
    if (!save.EnterFarmThat(isHere)) {
        if (!save.isNew || save.leftFarms.size())
            return found.Fail(REFUSED, PomuNetworkError::UNKNOWN_PLAYER);
        save.EnterFarm({});  // a farm that was never entered gives way to a new one
    }
    if (save.uuid != before) SaveDataManager::SaveLocalData();
    found.Succeed();
}

void onLogin(const LoginRes& answer, bool keepsTables) {
    if (!answer.gamedata) throw Error("A login without a player");
    if (!keepsTables) {
        if (!answer.masterJson) throw Error("A login without tables");
        MasterTables::Check(*answer.masterJson);
    }
    own().SetData(*answer.gamedata);
    keepFarm();
    if (!keepsTables) MasterTables::Install(*answer.masterJson, UserDataManager::GetLang());
    service<Attribution>().SendLoginEvent();
    service<Attribution>().SendCheckAttributionVersionEvent();
    service<ShownBalances>().RedrawExperience();
    attempt("opening the store", &startStore);  // the game works without the store
    service<FestivalEvents>().ResetLastMyRankFetchTime();
}

}  // namespace

ServerReply NetworkManager::FindFarm() {
    const LocalSaveData& save = *own().localSaveData;
    FindFarmReq request;
    if (!save.uuid.empty()) request.userIds.add(save.userId);
    for (const Ref<OwnFarm>& farm : save.leftFarms) request.userIds.add(farm->userId);
    if (!request.userIds.size()) return ServerReply::Done();
    request.question = CryptoUtil::DrawNumber();
    ServerReply found;
    Ask(
        Api::FindFarm, request,
        [found, question = request.question](auto& answer) {
            // Older servers don't repeat the question.
            if (answer.question && answer.question != question)
                throw WrongAnswer("it answers an earlier question");
            enterFarmThat(
                [&](const OwnFarm& farm) {
                    return answer.proofs.has(FarmProof::Of(CryptoUtil::CreateSHA256(farm.uuid), question));
                },
                found);
        },
        [found](int status, int errorCode) { found.Fail(status, errorCode); });
    return found;
}
ServerReply NetworkManager::CreateUser() {
    if (dummyNetwork) return dummyNetwork->CreateUser();
    CreateUserReq request;
    request.platform = int(service<DeviceInfo>().OS());
    request.lang = serverLanguage();
    request.appVersion = service<DeviceInfo>().AppVersion();
    return Ask(Api::CreateUser, request, [](auto& answer) {
        SaveDataManager::SetUser({answer.userId, answer.uuid, true});
        own().coreData->userId = answer.userId;
        service<StartUp>().SetOfferwallUserLevel(1);
    });
}
ServerReply NetworkManager::CreateSession() {
    CreateSessionReq request;
    request.uuid = own().localSaveData->uuid;
    request.appVersion = service<DeviceInfo>().AppVersion();
    own().sessionData = make<SessionData>();
    farmEdits->Open();
    return Ask(Api::CreateSession, request, [this](auto&) {
        // Late edits go out right after this call, so that the farm that the login brings contains them.
        if (Ref<ApiCall> late = farmEdits->BeginSession()) queue.insert(1, late);
        service<StartUp>().InitCrashReport();
    });
}
ServerReply NetworkManager::GetAssetList() {
    GetAssetListReq request;
    request.appVersion = service<DeviceInfo>().AppVersion();
    request.platform = int(service<DeviceInfo>().OS());
    return Ask(Api::GetAssetList, request,
               [](auto& answer) { own().sessionData->assetList = answer.assetList; });
}
ServerReply NetworkManager::Login() {
    LoginReq request;
    request.appVersion = service<DeviceInfo>().AppVersion();
    request.deviceDetail = own().localSaveData->deviceDetail;
    request.lang = UserDataManager::GetLangString();
    request.platform = int(service<DeviceInfo>().OS());
    return Ask(Api::Login, request, [this](auto& answer) { onLogin(answer, useClientJson); });
}
ServerReply NetworkManager::SessionAndLogin() {
    CreateSession();
    GetAssetList();
    return Login();
}
ServerReply NetworkManager::SessionAndAssetDownload() {
    CreateSession();
    return GetAssetList();
}

ServerReply NetworkManager::GetSyncData() {
    return Ask(Api::Sync, {}, [](auto& answer) { own().sessionData->latestSyncData = answer.syncData; });
}
