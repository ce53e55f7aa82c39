// Answers what other folders ask about the festival, by their services.

#include "core/CommonUtil.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/draw/Image.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Tween.h"
#include "engine/system/AtStart.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventPopup.h"
#include "features/festival/UiProdEventHistoryPopup.h"
#include "features/items/EventPoints.h"
#include "features/mainscreen/AutoPopup.h"
#include "features/mainscreen/FarmEntryButton.h"
#include "features/mainscreen/MenuPlace.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/services/FestivalEvents.h"
#include "ui/popups/PopupManager.h"
#include "ui/services/RewardPlace.h"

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

// The festival's button over the farm opens its popup. Points fly to this button: see PlaceOfPoints.
struct FestivalOnFarm : FarmEntry {
    using State = ProdEventManager::ProdEventState;
    static std::int64_t Now() { return CommonUtil::DeviceTime(); }

    bool IsOn() const override { return ProdEventManager::IsUserShowableStatus(Now()); }
    void Open(const Action<>& onClose) override { ProdEventPopup::Open(onClose); }
    float RemainingSeconds() const override {
        State state = ProdEventManager::GetProdEventState(Now());
        if (state == State::TOTALLING || (state == State::RESULT && !ProdEventManager::HasRewardsToReceive()))
            return 0;
        std::int64_t end = state == State::RESULT ? ProdEventManager::GetResultStateEndtime()
                                                  : ProdEventManager::GetGetPointStateEndtime();
        return float(end - Now()) / 1000;
    }
    std::string BadgeText() const override {
        int count = ProdEventManager::GetCanShowReceiveButtonRewardNumbers().size();
        return count ? std::to_string(count) : "";
    }
    std::string SpriteName() const override {
        return "prod_event_icon_" + std::to_string(int(ProdEventManager::GetProdEventState(Now())));
    }
};
struct PlaceOfPoints : RewardPlace {
    static Handle<FarmEntryButton> Button() {
        return UIFarmArea::Instance->entryButtons.find(
            [](const Handle<FarmEntryButton>& each) { return each->place == FarmPlace::ProdEvent; });
    }
    Vec2 Target() const override { return Button()->object.center(); }
    void OnArrive(int, int) override {
        Object& icon = Button()->picture->object;
        tween().run(icon, 0.4f, punch(icon, {0.25f, 0.25f}));
    }
};

const AtStart atStart([] {
    provided<FestivalEvents> = make<HeldFestival>();
    provided<EventPoints> = make<FestivalPoints>();
    farmEntry(FarmPlace::ProdEvent) = make<FestivalOnFarm>();
    rewardPlace(MoveIconType::ProdEventPoint) = make<PlaceOfPoints>();
    menuPlace(MenuPlace::ProdEventHistory) = [] {
        PopupManager::Instance()->CreatePopup<UiProdEventHistoryPopup>(true);
    };
    menuPlaceIsOpen(MenuPlace::ProdEventHistory) = [] {
        return ProdEventManager::GetProdEventHistoryList().size() > 0;
    };
    autoPopup(AutoPopup::FestivalEndsSoon) = &ProdEventManager::ShowProdEventWillFinishSoonPopup;
});

}  // namespace
