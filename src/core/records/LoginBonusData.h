#pragma once

#include <string>

#include "core/records/Lang.h"
#include "core/records/PresentType.h"
#include "engine/base/List.h"

struct LoginBonusItem {
    int count = 0;  // the day of a campaign, or the place in a draw
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;

    bool IsPresentBoxLoginBonus() const { return presentType == PresentType::PRESENT_BOX; }
    bool IsItemLoginBonus() const { return presentType == PresentType::ITEM; }
};

// A campaign that gives the next of its items once in every 24 hours.
struct LoginBonus {
    int receivedCount = 0;
    int appVersion = 0;
    int displayPriority = 0;
    std::int64_t endTime = 0;
    int headerID = 0;
    int id = 0;
    List<Ref<LoginBonusItem>> items = nullptr;
    std::int64_t lastReceivedAt = 0;
    bool isDateInvisible = false;
    std::int64_t startTime = 0;
    std::string title, titleEn, titleZhTw;

    const std::string& GetTitle(Lang lang) const;
};

struct LoginBonusData {
    List<Ref<LoginBonus>> loginBonuses = nullptr;
};

// The daily draw.
struct RandomLoginBonusData {
    std::int64_t lastBasicRewardGivenAt = 0;
};
