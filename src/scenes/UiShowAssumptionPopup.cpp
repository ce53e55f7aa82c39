#include "scenes/UiShowAssumptionPopup.h"

#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "engine/base/Fields.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "scenes/UiAssumptionCodePopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiShowAssumptionPopup, Component)
HANDLERS(UiShowAssumptionPopup, ShowAssumptionCode)

void UiShowAssumptionPopup::ShowAssumptionCode() {
    if (!fetching.running()) fetching = start(FetchCode());
}

Routine UiShowAssumptionPopup::FetchCode() {
    const std::string& token = GameData::INSTANCE->modelChangeData->token;
    if (token.empty()) {
        InputBlock block("getassumptioncodekey");
        Ref<bool> isOver = make<bool>(false);
        NetworkManager::Instance()->GetModelChangeToken(
            {}, {{this, [isOver] { *isOver = true; }}, {this, [isOver](int, int) { *isOver = true; }}});
        co_await until([isOver] { return *isOver; });
    }
    if (!GameData::INSTANCE->modelChangeData->token.empty())
        PopupManager::Instance()->CreatePopup<UiAssumptionCodePopup>(true);
}
