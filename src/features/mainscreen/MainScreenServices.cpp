#include "core/services/ShownBalances.h"
#include "engine/system/AtStart.h"
#include "farm/services/RewardIcons.h"
#include "features/mainscreen/MainStatus.h"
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
        // Keeps the experience beside the goods, which rise at the same time.
        constexpr Vec2 BESIDE{80, 20};
        auto produced = MoveIconData::MoveType::Production;
        return {{.itemId = itemId,
                 .num = amount,
                 .type = MoveIconType::Item,
                 .moveType = produced,
                 .startPosition = from},
                {.num = xp, .type = MoveIconType::Xp, .moveType = produced, .startPosition = from + BESIDE}};
    }
    static void Fly(const List<MoveIconData>& icons, bool isOnFarm) {
        for (MoveIconData& each : icons) each.isFarmObject = isOnFarm;
        if (auto layer = MoveIconLayer::Instance()) layer->MoveIcon(icons);
    }
};

// While the status bar exists, it knows the shown counts.
struct CountsOfStatusBar : ShownBalances {
    int Coins() const override { return Bar() ? Bar()->CoinNum() : ShownBalances::Coins(); }
    int Jewels() const override { return Bar() ? Bar()->JewelNum() : ShownBalances::Jewels(); }
    int Level() const override { return Bar() ? Bar()->Level() : ShownBalances::Level(); }
    void AddCoins(int amount) override { Add(StatusType::Coin, amount); }
    void AddJewels(int amount) override { Add(StatusType::Jewel, amount); }
    void AddXp(int amount) override { Add(StatusType::Xp, amount); }
    void RedrawExperience() override {
        if (Bar()) Bar()->RefreshLevelJewelCoin();
    }

private:
    static Handle<MainStatus> Bar() { return MainStatus::Instance; }
    static void Add(StatusType type, int amount) {
        if (Bar()) Bar()->AddStatus(type, amount);
    }
};

static const AtStart atStart([] {
    provided<RewardIcons> = make<FlyingRewardIcons>();
    provided<ShownBalances> = make<CountsOfStatusBar>();
});
