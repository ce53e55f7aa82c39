#include "features/picnic/PicnicButton.h"

#include "core/UserDataManager.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "engine/base/Fields.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/NetworkManager.h"
#include "net/wire/EventApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(PicnicButton, FarmEntryButton)

void PicnicButton::Open() {
    // Whether the known picnic is still on, and no other one is being fetched.
    bool isFresh = !fetching.running() && !UserDataManager::IsCurrentPicnicEnd();
    if (isFresh && !UserDataManager::NeedsUpdatePicnic()) return TellAndOpen();
    UIFarmArea::Instance->start(FetchAndOpen());
}

Routine PicnicButton::FetchAndOpen() {
    InputBlock block("getpicnicdatakey");
    ServerReply reply = NetworkManager::Instance()->GetPicnicEvent({});
    co_await reply;
    co_await block.ReleaseAndWait();
    if (!reply.ok()) co_return;
    Refresh();
    if (UserDataManager::IsPicnicEnabled()) {
        TellAndOpen();
        co_return;
    }
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("popup_picnic_event_close");
}

void PicnicButton::TellAndOpen() {
    Ref<PicnicEventType> type = UserDataManager::GetPicnicEventType();
    UIFarmArea::Instance->AfterStory(type ? type->event_group_id : 0,
                                     {this, [this] { FarmEntryButton::Open(); }});
}

void PicnicButton::RefreshPicnic() {
    if (!IsOpen() && !fetching.running()) fetching = UIFarmArea::Instance->start(Fetch());
}
Routine PicnicButton::Fetch() {
    SetLoading(true);
    ServerReply reply = NetworkManager::Instance()->GetPicnicEvent({});
    co_await reply;
    SetLoading(false);
    Refresh();
}
