#pragma once

#include "engine/base/Service.h"

// The festival, which the code calls ProdEvent: taking part in it, and fetching its data.
struct FestivalEvents {
    virtual ~FestivalEvents() = default;
    virtual bool HasJoinedProdEvent() const { return true; }
    virtual void JoinProdEvent(std::int64_t /*since*/) {}
    virtual void FetchProdEventInfo() {}
    virtual void ResetLastMyRankFetchTime() {}
};
