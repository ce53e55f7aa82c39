#include "scenes/OfferwallPlacementManager.h"

#include <utility>

#include "app/services/Offerwall.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/system/Device.h"

COMPONENT(OfferwallPlacementManager, Component)

std::string OfferwallPlacementManager::NameOf(PlacementType type) {
    static constexpr const char* names[] = {"Farm_Announce", "Shop_Announce", "Mailbox_Announce",
                                            "Menu_Announce"};
    return (device().development ? "Stg_" : "") + std::string(names[int(type)]);
}

void OfferwallPlacementManager::OnEnabled() {
    auto note = [](const char* what) {
        return [what](const std::string& placement) { logInfo("Offerwall: " + placement + what); };
    };
    auto& offerwall = service<Offerwall>();
    offerwall.onUserIdSet.add({this, [this] { hasSetUserId = true; }});
    offerwall.onUserIdFailed.add(
        {this, [](const std::string& error) { logInfo("Offerwall: no user id, " + error); }});
    offerwall.onRequestSucceeded.add({this, [](const std::string& placement) {
                                          if (!service<Offerwall>().IsContentAvailable(placement))
                                              logInfo("Offerwall: " + placement + " has no content");
                                      }});
    offerwall.onRequestFailed.add({this, [](const std::string& placement, const std::string& error) {
                                       logInfo("Offerwall: " + placement + " failed, " + error);
                                   }});
    offerwall.onContentReady.add({this, note(" is ready")});
    offerwall.onContentShown.add({this, note(" is shown")});
    offerwall.onContentDismissed.add({this, [this](const std::string&) { OnDismissed(); }});
}

void OfferwallPlacementManager::OnDisabled() {
    auto& offerwall = service<Offerwall>();
    offerwall.onUserIdSet.remove(this);
    offerwall.onRequestFailed.remove(this);
    for (auto* each : {&offerwall.onUserIdFailed, &offerwall.onRequestSucceeded, &offerwall.onContentReady,
                       &offerwall.onContentShown, &offerwall.onContentDismissed})
        each->remove(this);
}

void OfferwallPlacementManager::OnStarted() { start(SetPlacement()); }

Routine OfferwallPlacementManager::SetPlacement() {
    co_await until([this] { return hasSetUserId && service<Offerwall>().IsConnected(); });
    for (auto type : {PlacementType::Farm_Announce, PlacementType::Shop_Announce,
                      PlacementType::Mailbox_Announce, PlacementType::Menu_Announce})
        service<Offerwall>().RequestContent(NameOf(type));
}

void OfferwallPlacementManager::SetupUserId() {
    hasSetUserId = false;
    sendingUserId.stop();
    sendingUserId = start(SendUserId());
}

Routine OfferwallPlacementManager::SendUserId() {
    co_await until([] { return service<Offerwall>().IsConnected(); });
    service<Offerwall>().SetUserId(std::to_string(GameData::INSTANCE->localSaveData->userId));
}

void OfferwallPlacementManager::ShowPlacement(PlacementType type, const Action<>& onDismiss) {
    std::string placement = NameOf(type);
    Ref<Setting> isEnabled = SettingHolder::INSTANCE->FindByKey("offerwall_placement_enabled");
    if (!isEnabled || !isEnabled->value || !service<Offerwall>().IsContentReady(placement))
        return onDismiss();
    onDismissPlacement = onDismiss;
    block = InputBlock("offerwall_placement_manager");
    service<Offerwall>().ShowContent(placement);
}

void OfferwallPlacementManager::OnDismissed() {
    block.Release();
    std::exchange(onDismissPlacement, {})();
}
