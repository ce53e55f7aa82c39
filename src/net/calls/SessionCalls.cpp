// How a device gets its user, its session and the player's whole state, and the regular question for news.

#include "core/GameData.h"
#include "core/IapGoods.h"
#include "core/SaveDataManager.h"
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
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/services/FestivalEvents.h"
#include "net/services/StartUp.h"
#include "net/services/Store.h"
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

// So that somebody who plays on another server finds back.
void rememberWhere() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    std::string here = save.serverData->GetBaseURL();
    if (save.farmServer == here) return;
    save.farmServer = here;
    SaveDataManager::SaveLocalData();
}

void onLogin(const LoginRes& answer, bool keepsTables) {
    if (!answer.gamedata) throw Error("A login without a player");
    if (!keepsTables) {
        if (!answer.masterJson) throw Error("A login without tables");
        MasterTables::Check(*answer.masterJson);
    }
    GameData::INSTANCE->SetData(*answer.gamedata);
    rememberWhere();
    if (!keepsTables) MasterTables::Install(*answer.masterJson, UserDataManager::GetLang());
    service<Attribution>().SendLoginEvent();
    service<Attribution>().SendCheckAttributionVersionEvent();
    service<ShownBalances>().RedrawExperience();
    attempt("opening the store", &startStore);  // the farm is there without it
    service<FestivalEvents>().ResetLastMyRankFetchTime();
}

}  // namespace

void NetworkManager::CreateUser(const NetworkCallback& callback) {
    if (dummyNetwork) return dummyNetwork->CreateUser(callback);
    CreateUserReq request;
    request.platform = int(service<DeviceInfo>().OS());
    request.lang = serverLanguage();
    request.appVersion = service<DeviceInfo>().AppVersion();
    Post(Api::CreateUser, request, callback, {this, [](Ref<CreateUserRes> answer) {
                                                  SaveDataManager::SetUser(answer->userId, answer->uuid);
                                                  GameData::INSTANCE->coreData->userId = answer->userId;
                                                  service<StartUp>().SetOfferwallUserLevel(1);
                                              }});
}

void NetworkManager::CreateSession(const NetworkCallback& callback) {
    CreateSessionReq request;
    request.uuid = GameData::INSTANCE->localSaveData->uuid;
    request.appVersion = service<DeviceInfo>().AppVersion();
    GameData::INSTANCE->sessionData = make<SessionData>();
    farmEdits->EndSession();
    Post(Api::CreateSession, request, callback, {this, [this](Ref<ApiResponse>) {
                                                     if (Ref<ApiCall> late = farmEdits->LeaveLate())
                                                         queue.insert(1, late);
                                                     service<StartUp>().InitCrashReport();
                                                 }});
}

void NetworkManager::GetAssetList(const NetworkCallback& callback) {
    GetAssetListReq request;
    request.appVersion = service<DeviceInfo>().AppVersion();
    request.platform = int(service<DeviceInfo>().OS());
    Post(Api::GetAssetList, request, callback, {this, [](Ref<GetAssetListRes> answer) {
                                                    GameData::INSTANCE->sessionData->assetList =
                                                        answer->assetList;
                                                }});
}

void NetworkManager::Login(const NetworkCallback& callback) {
    LoginReq request;
    request.appVersion = service<DeviceInfo>().AppVersion();
    request.deviceDetail = GameData::INSTANCE->localSaveData->deviceDetail;
    request.lang = UserDataManager::GetLangString();
    request.platform = int(service<DeviceInfo>().OS());
    Post(Api::Login, request, callback,
         {this, [this](Ref<LoginRes> answer) { onLogin(*answer, useClientJson); }});
}

void NetworkManager::SessionAndLogin(const NetworkCallback& callback) {
    CreateSession({});
    GetAssetList({});
    Login(callback);
}
void NetworkManager::SessionAndAssetDownload(const NetworkCallback& callback) {
    CreateSession({});
    GetAssetList(callback);
}

void NetworkManager::GetSyncData(const NetworkCallback& callback) {
    Post(Api::Sync, {}, callback, {this, [](Ref<SyncRes> answer) {
                                       GameData::INSTANCE->sessionData->latestSyncData = answer->syncData;
                                   }});
}
