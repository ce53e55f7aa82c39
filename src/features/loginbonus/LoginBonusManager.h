#pragma once

#include "engine/base/List.h"
#include "net/ServerReply.h"

struct LoginBonus;
struct ReceiveLoginBonusRes;

// The calendars that have a present for each day. Their rules stand with their records, for the server, too.
struct LoginBonusManager {
    // Answers whether there is one to receive. The calendar waits for its turn among the popups.
    static bool ShowLoginBonusPopupIfBonusExists(bool invokedFromLoginBonusPopup);
    static bool CanShowLoginBonusPopup(bool invokedFromLoginBonusPopup);

    // The next present is the player's at once, unless it is a box: what is in it comes with the answer.
    static Reply<ReceiveLoginBonusRes> ReceiveLoginBonus(const Ref<LoginBonus>& loginBonus, std::int64_t at);
    // The server's calendars may have come anew meanwhile, from before the receipt.
    static void ProceedLocalLoginBonusData(int loginBonusId, int receivedCount, std::int64_t lastReceivedAt);
    static void RefreshLoginBonusWith(const List<int>& loginBonusIds);
    static void ResetLoginBonusNotification();
};
