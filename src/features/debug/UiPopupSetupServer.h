#pragma once

#include "core/records/ServerData.h"
#include "engine/scene/Component.h"

class RadioButton;
class Toggle;
class UiLabelledField;
class UiSelectServerRow;

// Chooses the server, and by how many seconds its requests and answers are delayed. The device keeps an
// account for each kind of server. Nothing changes until Set is tapped.
class UiPopupSetupServer : public Component {
public:
    Handle<Toggle> httpsToggle;
    List<Handle<RadioButton>> servers;  // by HostServerType; the offline one can't be chosen
    Handle<UiSelectServerRow> developServer, localServer;
    Handle<UiLabelledField> recommendedGameUrlField, requestDelayArea, responseDelayArea;

    void OnTapDefault();
    void OnTapSet();
    void OnServerChosen(int server);  // fills in the address of its list of recommended games

    void OnStarted() override;

private:
    void Reload(const ServerData& from);
    ServerData Chosen(ServerData from) const;
};
