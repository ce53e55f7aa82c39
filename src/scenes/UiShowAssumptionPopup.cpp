#include "scenes/UiShowAssumptionPopup.h"

#include "engine/base/Fields.h"
#include "net/ServerReply.h"
#include "scenes/UiAssumptionCodePopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiShowAssumptionPopup, Component)
HANDLERS(UiShowAssumptionPopup, ShowAssumptionCode)

void UiShowAssumptionPopup::ShowAssumptionCode() {
    if (!fetching.running()) fetching = start(FetchCode());
}

Routine UiShowAssumptionPopup::FetchCode() {
    InputBlock block("getassumptioncodekey");
    ServerReply reply = UiAssumptionCodePopup::AskForCode();
    co_await reply;
    if (reply.ok()) PopupManager::Instance()->CreatePopup<UiAssumptionCodePopup>(true);
}
