#pragma once

#include <string>

#include "core/records/Lang.h"
#include "core/records/PresentType.h"
#include "engine/base/List.h"

// One present of a login bonus.
struct LoginBonusItem {
    int count = 0;  // the day of a campaign, or the place in a draw
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;

    bool IsPresentBoxLoginBonus() const { return presentType == PresentType::PRESENT_BOX; }
    bool IsItemLoginBonus() const { return presentType == PresentType::ITEM; }
};

// A campaign that gives the next of its items once in every 24 hours, counted from its start.
struct LoginBonus {
    int receivedCount = 0;
    int appVersion = 0;       // nothing reads it
    int displayPriority = 0;  // nothing reads it
    std::int64_t endTime = 0;
    int headerID = 0;  // how its popup looks: the row of LoginBonusTypeHolder
    int id = 0;
    List<Ref<LoginBonusItem>> items = nullptr;
    std::int64_t lastReceivedAt = 0;
    bool isDateInvisible = false;  // the popup doesn't say how long the campaign runs
    std::int64_t startTime = 0;
    std::string title, titleEn, titleZhTw;

    const std::string& GetTitle(Lang lang) const;
    Ref<LoginBonusItem> GetNextItem() const;  // null when all were received
    bool IsReceivable(std::int64_t now) const;
    bool IsOver() const;  // the player has begun it, and there is nothing more to come
    std::int64_t CalcNextPeriodSwitchTimeFromLastReceived() const;  // when the next item can be received
    // How many whole days lie between the next item and the end of the campaign.
    int CalcRemainingBonusReceivableDayCount() const;
};

struct LoginBonusData {
    List<Ref<LoginBonus>> loginBonuses = nullptr;

    Ref<LoginBonus> FindById(int id) const;
    Ref<LoginBonus> GetUnacquiredLoginBonus(std::int64_t now) const;  // the first one that can be received
};

// The random login bonus: one draw between any two noons in Japan.
struct RandomLoginBonusData {
    std::int64_t lastBasicRewardGivenAt = 0;

    static std::int64_t CalcPeriodNumber(std::int64_t time);
    bool CanDrawRandomLoginBonus(std::int64_t now) const;
};
