#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

struct PicnicBox;

// The managers of timed events and daily presents, which fetch their own news.
struct GameEvents {
    virtual ~GameEvents() = default;
    virtual bool HasJoinedProdEvent() const { return true; }
    virtual void JoinProdEvent(std::int64_t /*since*/) {}
    virtual void FetchProdEventInfo() {}
    virtual void ResetLastMyRankFetchTime() {}
    // Shows the rewards of a delivery; false when the picnic's popup isn't open.
    virtual bool OnPicnicDeliverSuccess(int /*point*/, const List<Ref<PicnicBox>>& /*boxes*/) {
        return false;
    }
    virtual void RefreshLoginBonusWith(const List<int>& /*ids*/) {}
    virtual void FetchDressPresent(const List<int>& /*ids*/) {}
    virtual void FetchDressRentalPromotionData() {}
};
