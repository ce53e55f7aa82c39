#pragma once

#include "engine/base/Service.h"

// The production event, which fetches its own news.
struct FestivalEvents {
    virtual ~FestivalEvents() = default;
    virtual bool HasJoinedProdEvent() const { return true; }
    virtual void JoinProdEvent(std::int64_t /*since*/) {}
    virtual void FetchProdEventInfo() {}
    virtual void ResetLastMyRankFetchTime() {}
};
