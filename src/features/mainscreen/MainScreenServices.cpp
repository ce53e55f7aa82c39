#include "core/EventList.h"
#include "core/services/ShownBalances.h"
#include "engine/system/AtStart.h"
#include "farm/services/RewardIcons.h"
#include "ui/rewards/MoveIconLayer.h"

// What the lower folders ask of the main screen.

struct FlyingRewardIcons : RewardIcons {
    void FlyDeco(int stockId, int amount, Vec2 from) override {
        Fly({{.itemId = stockId, .num = amount, .type = MoveIconType::Deco, .startPosition = from}}, true);
    }
    void FlyHarvest(int itemId, int amount, int xp, Vec2 from) override {
        Fly(Produced(itemId, amount, xp, from), true);
    }
    void FlyGoods(int itemId, int amount, int xp, Vec2 from) override {
        Fly(Produced(itemId, amount, xp, from), false);
    }

private:
    static List<MoveIconData> Produced(int itemId, int amount, int xp, Vec2 from) {
        auto produced = MoveIconData::MoveType::Production;
        return {{.itemId = itemId,
                 .num = amount,
                 .type = MoveIconType::Item,
                 .moveType = produced,
                 .startPosition = from},
                {.num = xp, .type = MoveIconType::Xp, .moveType = produced, .startPosition = from}};
    }
    static void Fly(const List<MoveIconData>& icons, bool isOnFarm) {
        for (MoveIconData& each : icons) each.isFarmObject = isOnFarm;
        if (auto layer = MoveIconLayer::Instance()) layer->MoveIcon(icons);
    }
};

// The bar takes experience up, and with it new levels, when the stars reach it.
struct CountsOfStatusBar : ShownBalances {
    void AddXp(int) override { EventList::Raise(&EventList::OnXpChange); }
};

static const AtStart atStart([] {
    provided<RewardIcons> = make<FlyingRewardIcons>();
    provided<ShownBalances> = make<CountsOfStatusBar>();
});
