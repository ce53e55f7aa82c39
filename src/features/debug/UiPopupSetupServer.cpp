#include "features/debug/UiPopupSetupServer.h"

#include "app/AssetBundleManager.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/touch/TextField.h"
#include "engine/touch/Toggle.h"
#include "features/debug/UiSelectServerRow.h"
#include "net/NetworkManager.h"
#include "scenes/Startup.h"
#include "ui/buttons/RadioButton.h"
#include "ui/controls/UiLabelledField.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiPopupSetupServer, Component)
FIELDS(UiPopupSetupServer, httpsToggle, servers, developServer, localServer, recommendedGameUrlField,
       requestDelayArea, responseDelayArea)
HANDLERS(UiPopupSetupServer, OnTapDefault, OnTapSet, OnServerChosen)

static void keepAccount(LocalSaveData& save) {
    switch (save.serverData->hostServerType) {
        case HostServerType::PACKAGE_CONFIG: return save.SetPackageUserIdAndUuid(save.userId, save.uuid);
        case HostServerType::DEVELOP: return save.SetDevelopUserIdAndUuid(save.userId, save.uuid);
        case HostServerType::LOCAL: return save.SetLocalUserIdAndUuid(save.userId, save.uuid);
        case HostServerType::DUMMY: return;
    }
}

void UiPopupSetupServer::OnStarted() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    keepAccount(save);
    Reload(*save.serverData);
    auto network = NetworkManager::Instance();
    requestDelayArea->inputField->value = std::to_string(network->requestDelaySeconds);
    responseDelayArea->inputField->value = std::to_string(network->responseDelaySeconds);
}

void UiPopupSetupServer::Reload(const ServerData& from) {
    httpsToggle->on = from.protocol == Protocol::https;
    if (int(from.hostServerType) < servers.size()) servers[int(from.hostServerType)]->SetDown();
    developServer->Show(from.developHostName, from.developPort);
    localServer->Show(from.localHostName, from.localPort);
    recommendedGameUrlField->inputField->value = from.recommendedGameJsonUrl;
}
void UiPopupSetupServer::OnTapDefault() { Reload({}); }

void UiPopupSetupServer::OnServerChosen(int server) {
    constexpr const char* LISTS[] = {
        PackageConfig::recommendedGameJsonUrl,
        "https://assets.develop.farm.example:443/recommend-game/recommend-game.json",
        "http://127.0.0.1:8009/assets/recommend-game/recommend-game.json"};
    recommendedGameUrlField->inputField->value = LISTS[server];
}

ServerData UiPopupSetupServer::Chosen(ServerData from) const {
    from.protocol = httpsToggle->on ? Protocol::https : Protocol::http;
    from.recommendedGameJsonUrl = recommendedGameUrlField->GetInput();
    for (int i = servers.size(); i-- > 0;)
        if (servers[i]->IsDown()) from.hostServerType = HostServerType(i);
    developServer->Read(from.developHostName, from.developPort);
    localServer->Read(from.localHostName, from.localPort);
    return from;
}

static void readSeconds(const UiLabelledField& field, int& seconds) {
    int number = 0;
    if (field.GetInputAsInt(number) && number >= 0) seconds = number;
}

// Stores the choice before NetworkManager::Reset(), which reads it.
void UiPopupSetupServer::OnTapSet() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    save.serverData = make<ServerData>(Chosen(*save.serverData));
    save.SetUserIdAndUuidBasedOn(save.serverData->hostServerType);
    SaveDataManager::SaveLocalData();
    Startup::isFinishInit = false;
    AssetBundleManager::Instance().UnloadBundlesAndManifest();
    auto network = NetworkManager::Instance();
    network->Reset();
    readSeconds(*requestDelayArea, network->requestDelaySeconds);
    readSeconds(*responseDelayArea, network->responseDelaySeconds);
    object.get<UiPopupScript>()->Close();
}
