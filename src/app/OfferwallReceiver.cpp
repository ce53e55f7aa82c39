#include "app/OfferwallReceiver.h"

#include "app/services/Offerwall.h"
#include "app/services/PushMessages.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"

COMPONENT(OfferwallReceiver, Component)

void OfferwallReceiver::OnCreated() {
    auto& offerwall = service<Offerwall>();
    offerwall.onConnected.add({this, [this] {
                                   logInfo("The offerwall is connected");
                                   isConnected = true;
                               }});
    offerwall.onConnectFailed.add(
        {this, [](const std::string& error) { logInfo("The offerwall didn't connect: " + error); }});
    auto& messages = service<PushMessages>();
    messages.EnableTokenRegistration();
    messages.CheckDependencies({this, &OfferwallReceiver::OnDependenciesChecked});
}

void OfferwallReceiver::OnDependenciesChecked(int status) {
    if (status != PushMessages::AVAILABLE)
        return logError("Messages from outside don't work here: status " + std::to_string(status));
    auto& messages = service<PushMessages>();
    messages.onToken.add(
        {this, [](const std::string& token) { service<Offerwall>().SetDeviceToken(token); }});
    messages.onMessage.add({this, [](const std::string& sender, const Map<std::string, std::string>& data) {
                                logInfo("A message from " + sender);
                                service<Offerwall>().TakeMessage(data);
                            }});
}

void OfferwallReceiver::OnDisabled() {
    service<Offerwall>().onConnected.remove(this);
    service<Offerwall>().onConnectFailed.remove(this);
}
