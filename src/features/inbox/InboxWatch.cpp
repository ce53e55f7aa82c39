#include "features/inbox/InboxWatch.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/services/TutorialState.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "features/mainscreen/FarmEntryButton.h"
#include "features/mainscreen/MainPages.h"
#include "net/NetworkManager.h"

COMPONENT(InboxWatch, Component)
FIELDS(InboxWatch, button, isReadMoreInbox)
HANDLERS(InboxWatch, OnLevelUpPopupClose)

void InboxWatch::OnStarted() {
    lastInboxRefreshTime = CommonUtil::DeviceTime();
    start(Observe());
}
void InboxWatch::OnLevelUpPopupClose(int, int) { UserDataManager::RefreshInboxBadge(); }

static bool isMore() { return GameData::INSTANCE->inboxData->responsItemsCount >= InboxWatch::MAX_INBOX; }

Routine InboxWatch::Observe() {
    // The login brought the entries, but not whether there are more.
    ServerReply first = NetworkManager::Instance()->GetInboxList(0, false, false);
    co_await first;
    if (first.ok()) isReadMoreInbox = isMore();
    for (;;) {
        co_await seconds(1);
        if (MainPages::menuIndex() == MainPage::Farm && IsRefreshDue() && !button->IsOpen())
            co_await Refresh();
    }
}
bool InboxWatch::IsRefreshDue() const {
    Ref<Setting> minutes = SettingHolder::INSTANCE->FindByKey("inbox_refresh_time");
    return minutes && !service<TutorialState>().IsTutorial() &&
           CommonUtil::DeviceTime() >= lastInboxRefreshTime + std::int64_t(minutes->value) * 60000;
}
Routine InboxWatch::Refresh() {
    button->SetLoading(true);
    ServerReply reply = NetworkManager::Instance()->GetInboxList(0, false, true);
    co_await reply;
    // Set after a failure, too: otherwise the next try would come after a second.
    lastInboxRefreshTime = CommonUtil::DeviceTime();
    if (reply.ok()) isReadMoreInbox = isMore();
    UserDataManager::RefreshInboxBadge();
    button->SetLoading(false);
}
