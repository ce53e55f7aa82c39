#pragma once

#include "engine/scene/Routine.h"

class FarmEntryButton;

// Fetches the present inbox anew from time to time, while the player looks at the farm.
class InboxWatch : public Component {
public:
    static constexpr int MAX_INBOX = 100;  // entries in one answer of the server
    Handle<FarmEntryButton> button;
    bool isReadMoreInbox = false;  // the server may have more: its last answer was full

    void OnLevelUpPopupClose(int level, int);  // the badge ignores goods of higher levels
    void OnStarted() override;

private:
    Routine Observe();
    Routine Refresh();
    bool IsRefreshDue() const;
    std::int64_t lastInboxRefreshTime = 0;
};
