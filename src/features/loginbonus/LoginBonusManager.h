#pragma once

#include "engine/base/List.h"
#include "net/ServerReply.h"

struct LoginBonus;
struct ReceiveLoginBonusRes;

// The login calendars, with a present for each day: their popups, requests and notifications. Their rules are
// in LoginBonus, which the server shares.
struct LoginBonusManager {
    // Returns whether a calendar with a present opens; it waits until the popups before it have closed.
    static bool ShowLoginBonusPopupIfBonusExists(bool invokedFromLoginBonusPopup);
    static bool CanShowLoginBonusPopup(bool invokedFromLoginBonusPopup);

    // Gives the next present to the player at once; what is in a box comes with the answer.
    static Reply<ReceiveLoginBonusRes> ReceiveLoginBonus(const Ref<LoginBonus>& loginBonus, std::int64_t at);
    // Notes how many presents were received. Call it again after the answer: meanwhile the server may have
    // sent calendars from before the receipt.
    static void ProceedLocalLoginBonusData(int loginBonusId, int receivedCount, std::int64_t lastReceivedAt);
    // Asks the server for the calendars again. Those in its answer replace all that were there.
    static void RefreshLoginBonusWith(const List<int>& loginBonusIds);
    static void ResetLoginBonusNotification();
};
