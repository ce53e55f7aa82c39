#include "Harbour.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "OrderBoard.h"
#include "Players.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/InboxPresent.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/PresentBoxItem.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"
#include "engine/base/Set.h"

void Harbour::open(int ships) {
    DockData& dock = *GameData::INSTANCE->dockData;
    if (!std::exchange(dock.dock->unlocked, true)) {
        dock.dock->unlockTime = CommonUtil::DeviceTime();
        constexpr int HOME = 60, ROW = 45;  // where the land between a new farm and the sea begins
        for (int x = HOME; x <= setting("dock_unlock_open_grid_x"); x += Expansion::EXPANSION_AREA_SIZE)
            UserDataManager::SetExpansionId(CommonUtil::GetExpansionId(x, ROW));
    }
    while (dock.ships.size() < ships) dock.ships.add(emptyShip(dock.ships.size()));
}

namespace {
// Decides how many pieces a ship's crate asks for. Loading pays no coins: what the goods are worth in coins
// comes as experience, too. So a crate asks for fewer of the expensive ones.
struct Crates {
    int least = setting("ship_item_min"), most = setting("ship_item_max");
    float xp = 0;  // experience that one crate should bring

    Crates() {
        const LevelHolder& levels = *LevelHolder::INSTANCE;
        // At the last level, experience is of no use, so crates are as small as at half that level.
        bool isLast = !UserDataManager::GetNextLevel();
        Ref<Level> next = levels.FindById(isLast ? levels.maxLevel / 2 : UserDataManager::GetLevel() + 1);
        xp = float(next ? next->xp : 0) * float(setting("ship_xp")) / 100 /
             float(setting("ship_compartments"));
    }
    float HowMany(const ProductionItem& item) const { return xp / float(item.order_xp + item.order_coin); }
    float OffBy(const ProductionItem& item) const {  // how far HowMany lies outside the limits; 0: within
        return std::max({float(least) - HowMany(item), HowMany(item) - float(most), 0.f});
    }
    int CountOf(const ProductionItem& item) const {
        return std::clamp(int(std::lround(HowMany(item) * randomFloat(0.7f, 1.3f))), least, most);
    }
};
}  // namespace

// Replaces crates whose goods are no longer in the tables: nobody could fill them, and the ship would never
// leave.
void Harbour::refresh() {
    const ProductionItemHolder& goods = *ProductionItemHolder::INSTANCE;
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships) {
        if (!ship->items.size()) ship->items = emptyShip(ship->index)->items;
        for (Ref<ShipItem>& crate : ship->items)
            if (!crate->loaded && !crate->helpCompleted && !goods.FindById(crate->itemId))
                if (Ref<ShipItem> other = emptyShip(ship->index)->GetShipItem(crate->index)) crate = other;
    }
}

Ref<Ship> Harbour::emptyShip(int index) {
    Ref<Ship> ship = make<Ship>();
    ship->index = index;
    ship->rewardItem = nullptr;
    Crates crates;
    List<Ref<ProductionItem>> goods = OrderBoard::whatThePlayerCanMake();
    shuffle(goods);
    goods.sort([&](const Ref<ProductionItem>& a, const Ref<ProductionItem>& b) {
        return crates.OffBy(*a) < crates.OffBy(*b);
    });
    // One crate for each kitchen, as long as there are other goods: two would keep it busy for a day.
    Set<int> kitchens;
    for (int i = 0; goods.size() && ship->items.size() < setting("ship_compartments"); ++i) {
        const ProductionItem& item = *goods[i % goods.size()];
        bool isDish = item.material1_id;
        if (i < goods.size() && isDish && !kitchens.add(item.deco_id)) continue;
        Ref<ShipItem> compartment = ship->items.add(make<ShipItem>());
        compartment->index = ship->items.size() - 1;
        compartment->itemId = item.id;
        compartment->itemCount = crates.CountOf(item);
        compartment->updatedAt = CommonUtil::DeviceTime();
    }
    return ship;
}

// ---- Thanks
static int nextInboxId(const GameData& player, int type) {
    int last = 0;
    for (const List<Ref<Inbox>>& all : {player.inboxData->inboxes, player.inboxHistoryData->histories})
        for (const Ref<Inbox>& present : all)
            if (present->type == type) last = std::max(last, present->id);
    return last + 1;
}

static std::string readableId() {
    std::string id = std::to_string(UserDataManager::GetUserId());
    return id.substr(0, 3) + "-" + id.substr(3, 3) + "-" + id.substr(6);
}

// The text holds the player's id, for which the inbox shows a button that searches for that player.
void Harbour::thankHelper(Players& players, const ShipItem& compartment) {
    constexpr int FROM_A_SHIP = 6;  // Inbox::type
    if (!players.exists(compartment.helperId)) return;
    const GameData& helper = *players.get(compartment.helperId);
    Lang lang;
    UserDataManager::ConvertStringToLang(helper.coreData->nameLang, lang);
    std::string thanks = Rules::inLanguage("social_thanks_for_help", lang) + "\nID " + readableId();
    PresentBoxItem box{1, setting("ship_help_reward_box"), PresentType::PRESENT_BOX};
    helper.inboxData->inboxes.insert(
        0, InboxPresent::Make(FROM_A_SHIP, nextInboxId(helper, FROM_A_SHIP), box, thanks));
    players.save(compartment.helperId);
}
