#include "scenes/UiAssumptionCodePopup.h"

#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/system/Device.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"

COMPONENT(UiAssumptionCodePopup, Component)
FIELDS(UiAssumptionCodePopup, idText, codeText, userIdFormatter)
HANDLERS(UiAssumptionCodePopup, CopyID, CopyCode)

std::string UiAssumptionCodePopup::UserId() const {
    return userIdFormatter.AddDividers(std::to_string(GameData::INSTANCE->coreData->userId));
}

void UiAssumptionCodePopup::OnCreated() {
    ShowCode();
    start(Watch());
}

void UiAssumptionCodePopup::ShowCode() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    idText->text = texts.GetText("popup_model_change_your_id") + "<br>" + UserId();
    codeText->text =
        texts.GetText("popup_model_change_label_code") + "<br>" + GameData::INSTANCE->modelChangeData->token;
}

Routine UiAssumptionCodePopup::Watch() {
    while (true) {
        co_await seconds(SECONDS_BETWEEN_LOOKS);
        co_await AskForCode();
        ShowCode();
    }
}

ServerReply UiAssumptionCodePopup::AskForCode() {
    GetModelChangeTokenReq request;
    request.token = GameData::INSTANCE->modelChangeData->token;
    return NetworkManager::Instance()->GetModelChangeToken(request);
}

void UiAssumptionCodePopup::CopyID() { setClipboard(UserId()); }
void UiAssumptionCodePopup::CopyCode() { setClipboard(GameData::INSTANCE->modelChangeData->token); }
