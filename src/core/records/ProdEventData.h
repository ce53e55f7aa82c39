#pragma once

#include <string>

#include "core/records/PresentType.h"
#include "engine/base/List.h"

struct ProdEventReward {
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;
    int requiredPoint = 0;
    int rewardNumber = 0;
};

// The decos and dresses that raise the points of each product, in two classes.
struct ProdEventBonusPoint {
    List<int> decoA = nullptr, decoB = nullptr;
    List<int> dressA = nullptr, dressB = nullptr;
};

// A festival: kitchen products earn points until its end; then the server totals and ranks them.
struct ProdEventSetting {
    int id = 0;
    int prodEventJsonId = 0;  // its row in the event table
    std::int64_t startTime = 0, endTime = 0;
    std::int64_t aggregationCompletedAt = 0;  // when the ranking is final; 0: not known yet
    std::int64_t resultAnnouncementEndedAt = 0;
    std::string name, nameEn, nameZHTW;
    List<Ref<ProdEventReward>> rewards = nullptr;
    Ref<ProdEventBonusPoint> bonusInfo;
};

// An earlier event, and the player's result.
struct ProdEventHistory {
    int point = 0;
    int prodEventId = 0;
    int rank = 0;
    std::int64_t startTime = 0, endTime = 0;
};
struct ProdEventPopupShownData {
    std::int64_t lastCheckedAt = 0;  // nothing reads it
    int lastCheckedProdEventId = 0;
};
// How far the player is in the current event.
struct ProdEventStatus {
    int point = 0;
    int rank = 0;  // 0 or less: none
    std::int64_t joinedAt = 0;
    List<int> receivedRewards = nullptr;
};
// How many videos shortened the production of one kind of facility on the day of the last one.
struct ProdEventVideoShorten {
    int decoId = 0;
    std::int64_t shortenedAt = 0;
    int shortenedCount = 0;
};
// How many videos brought new orders on the day of the last one.
struct ProdEventVideoOrderReloadHistory {
    std::int64_t reloadAt = 0;
    int reloadCount = 0;
};

struct ProdEventData {
    Ref<ProdEventSetting> prodEvent;  // null while there is no event
    List<Ref<ProdEventHistory>> histories;
    Ref<ProdEventPopupShownData> popup;
    Ref<ProdEventStatus> status = make<ProdEventStatus>();
    List<Ref<ProdEventVideoShorten>> videoShortenHistories;
    Ref<ProdEventVideoOrderReloadHistory> videoOrderReloadHistory = make<ProdEventVideoOrderReloadHistory>();
};
