// What others ask about the production event.

#include "core/CommonUtil.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/system/AtStart.h"
#include "features/festival/ProdEventManager.h"
#include "features/items/EventPoints.h"
#include "features/mainscreen/AutoPopup.h"
#include "net/services/FestivalEvents.h"

namespace {

struct HeldFestival : FestivalEvents {
    bool HasJoinedProdEvent() const override { return ProdEventManager::HasJoinedProdEvent(); }
    void JoinProdEvent(std::int64_t since) override { ProdEventManager::JoinProdEvent(since); }
    void FetchProdEventInfo() override { ProdEventManager::FetchProdEventInfo(); }
    void ResetLastMyRankFetchTime() override { ProdEventManager::ResetLastMyRankFetchTime(); }
};

struct FestivalPoints : EventPoints {
    Points ForMaking(const ProductionItem& item) const override {
        int points = ProdEventManager::CalcProdEventPointByProduce(item, CommonUtil::DeviceTime());
        return {points, points > item.prod_event_point};
    }
};

const AtStart atStart([] {
    provided<FestivalEvents> = make<HeldFestival>();
    provided<EventPoints> = make<FestivalPoints>();
    autoPopup(AutoPopup::FestivalEndsSoon) = &ProdEventManager::ShowProdEventWillFinishSoonPopup;
});

}  // namespace
