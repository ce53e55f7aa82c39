/*
 * Runs simulated players that are stored in the database like real ones. catchUp is the centre: it
 * settles a neighbour that has no player yet and logs in those that are due; cookedSince and
 * helpWith call it before they look up player ids. The rules work on the global
 * GameData::INSTANCE, so settle and logIn swap a neighbour's state in and restore the caller's on
 * return. Login times, points and helpers are calculated from ids and times, so repeated calls
 * agree.
 */
#include "Neighbours.h"

#include <algorithm>

#include "Beginning.h"
#include "Friends.h"
#include "Harbour.h"
#include "Players.h"
#include "Secrets.h"
#include "ServerTable.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/DressData.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"

struct Neighbour {
    int id = 0;
    std::string name, lang;
    int level = 1, icon = 0, background = 1;
    PrivateMode privacy{};
    int days = 1, ships = 0;
    List<int> dresses, gardens;
};
struct NeighbourGarden {
    int id = 0;
    std::string plan;
};
struct NeighbourSign {
    std::string sign;
    int deco_id = 0;
};
FIELDS(Neighbour, id, name, lang, level, icon, background, privacy, days, ships, dresses, gardens)
FIELDS(NeighbourGarden, id, plan)
FIELDS(NeighbourSign, sign, deco_id)
FIELDS(ServerTable<Neighbour>, rows)
FIELDS(ServerTable<NeighbourGarden>, rows)
FIELDS(ServerTable<NeighbourSign>, rows)

namespace {

constexpr int SIDE = Expansion::EXPANSION_AREA_SIZE;
constexpr std::int64_t HOUR = 3600000;

List<Ref<Neighbour>> everybody() {
    static const List<Ref<Neighbour>> all = ServerTable<Neighbour>::read("neighbour");
    return all;
}

// Puts another player's state into GameData::INSTANCE for its lifetime, since the rules work on that.
struct SwappedState {
    // The destructor puts `before` back even when something throws in between. Swaps can nest, as
    // each restores what it found.
    explicit SwappedState(const Ref<GameData>& other) : before(std::exchange(GameData::INSTANCE, other)) {}
    ~SwappedState() { GameData::INSTANCE = before; }
    Ref<GameData> before;
};

// ---- The farm
// A facility has its goods ready, a tree its fruit, a field its crop.
void fillWithGoods(TileData& tile) {
    Ref<ProductionBase> base = ProductionBaseHolder::INSTANCE->FindById(tile.decoId);
    List<Ref<ProductionItem>> goods = ProductionItemHolder::INSTANCE->FindByDecoId(tile.decoId);
    // Goes backwards, since removing an entry moves the later ones down. The level is the one in
    // GameData::INSTANCE, so the neighbour's state must be in place already.
    for (int i = goods.size(); i-- > 0;)
        if (goods[i]->unlock_lv > UserDataManager::GetLevel()) goods.removeAt(i);
    if (!base || !goods.size()) return;
    if (base->type == ProductionType::Field) {
        tile.cropId = goods[randomInt(0, goods.size())]->id;
        tile.cropTime = CommonUtil::DeviceTime();
    }
    if (base->type == ProductionType::Tree) {
        Ref<ProductionTreeData> tree = make<ProductionTreeData>();
        tree->itemId = goods[0]->id;
        tree->x = tile.x;
        tree->y = tile.y;
        UserDataManager::AddProductionTree(tree);
    }
    bool isKitchen = base->type == ProductionType::Kitchen;
    if (!isKitchen && base->type != ProductionType::Husbandry) return;
    Ref<ProductionData> workshop = make<ProductionData>();
    workshop->x = tile.x;
    workshop->y = tile.y;
    for (int i = randomInt(1, 4); i > 0; --i)
        workshop->showcaseItems.add(goods[randomInt(0, goods.size())]->id);
    (isKitchen ? UserDataManager::GetProductionKitchenItemList()
               : UserDataManager::GetProductionAnimalItemList())
        .add(workshop);
}

void layOut(const std::string& plan, int left, int top, const List<Ref<TileData>>& tiles) {
    static const List<Ref<NeighbourSign>> signs = ServerTable<NeighbourSign>::read("neighbour_sign");
    UserDataManager::SetExpansionId(CommonUtil::GetExpansionId(left, top));
    for (int y = 0; y < SIDE; ++y)
        for (int x = 0; x < SIDE; ++x) {
            // Each row takes SIDE + 1 characters because of its separator, so column 2 of row 1 is
            // at SIDE + 3. A plan that is too short makes at() throw.
            char sign = plan.at(std::size_t(y * (SIDE + 1) + x));  // a space ends each line
            Ref<NeighbourSign> meant =
                signs.find([sign](const Ref<NeighbourSign>& each) { return each->sign[0] == sign; });
            if (meant) tiles.add(make<TileData>(meant->deco_id, left + x, top + y));
        }
}

// Lays out gardens around the area with which everybody begins.
List<Ref<TileData>> tilesOf(const List<int>& ids) {
    static constexpr int PLACES[][2] = {{60, 45}, {45, 40}, {45, 55}, {60, 50}, {40, 50},
                                        {60, 40}, {40, 45}, {60, 55}, {55, 60}, {50, 60}};
    static const List<Ref<NeighbourGarden>> gardens = ServerTable<NeighbourGarden>::read("neighbour_garden");
    List<Ref<TileData>> tiles;
    int next = 0;
    for (int id : ids) {
        Ref<NeighbourGarden> garden =
            gardens.find([id](const Ref<NeighbourGarden>& each) { return each->id == id; });
        // There are ten places, so an eleventh garden and those after it are left out.
        if (next == int(std::size(PLACES))) break;
        layOut(garden->plan, PLACES[next][0], PLACES[next][1], tiles);
        ++next;
    }
    return tiles;
}

// ---- The dock
// Gives a neighbour new ships: in each, one compartment asks for help and the others are full. Ships that
// still wait for help stay.
void wishAnew(Players& players, DockData& dock, int ships) {
    if (!ships) return;
    Harbour::open(ships);
    for (int i = 0; i < ships; ++i) {
        if (dock.ships[i]->IsHelping()) continue;
        // Help must be thanked for before ReplaceShip below drops the compartments that record it.
        for (const Ref<ShipItem>& compartment : dock.ships[i]->items)
            if (compartment->helpCompleted) Harbour::thankHelper(players, *compartment);
        Ref<Ship> ship = Harbour::emptyShip(i);
        // The compartment with index 0 asks for help; any other index counts as true, so that
        // compartment is loaded.
        for (const Ref<ShipItem>& compartment : ship->items)
            (compartment->index ? compartment->loaded : compartment->helpRequested) = true;
        dock.ReplaceShip(ship);
    }
}

// When the neighbour's last login was due. Each has an hour of its own, so that they don't all come at once.
std::int64_t lastLoginDue(const Neighbour& neighbour, std::int64_t now) {
    // The remainder is the time since the last due moment. For id 2 and days 1 the shift is 10
    // hours: at hour 20, (20 + 10) % 24 = 6, so the login was due at hour 14.
    return now - (now + neighbour.id * 5 * HOUR) % (neighbour.days * CommonUtil::DAY);
}

}  // namespace

Neighbours::Neighbours(Database& in, Players& among, Friends& with)
    : database(in), players(among), friends(with) {
    database.run("CREATE TABLE IF NOT EXISTS neighbour (id INTEGER PRIMARY KEY, player INTEGER)");
}

int Neighbours::settle(const Neighbour& neighbour) {
    // players.add() sets GameData::INSTANCE to the new player's state.
    SwappedState theirs(nullptr);
    int player = players.add(Secrets::randomText(32));  // nobody learns it, so nobody can play as a neighbour
    database.run("INSERT INTO neighbour VALUES (?, ?)", neighbour.id, player);
    Beginning begins;
    begins.level = neighbour.level;
    begins.tiles = tilesOf(neighbour.gardens);
    begins.give();
    // Comes after give(), as fillWithGoods reads the level and the tiles from the state.
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList()) fillWithGoods(*tile);

    CoreEntity& core = *GameData::INSTANCE->coreData;
    core.farmName = neighbour.name;
    core.nameLang = neighbour.lang;
    core.icon = neighbour.icon;
    core.farmBackgroundID = neighbour.background;
    core.privateMode = neighbour.privacy;
    // Only NOBODY sets this flag; for a neighbour with FOLLOWED it stays false, and welcome begins
    // to follow the player instead.
    core.isFarmPrivate = neighbour.privacy == PrivateMode::NOBODY;
    for (int dress : neighbour.dresses) {
        UserDataManager::AddCharaDress(dress);
        GameData::INSTANCE->dressData->selectedDressIds.add(dress);
    }
    return player;
}

void Neighbours::logIn(const Neighbour& neighbour, int player, std::int64_t at) {
    SwappedState theirs(players.get(player));
    wishAnew(players, *GameData::INSTANCE->dockData, neighbour.ships);
    players.save(player);
    // `at` is the time when the login was due, not the present, since catchUp compares the noted
    // login with the due time to see whether it is done.
    friends.noteLogin(player, neighbour.level, at);
    friends.followBack(player, at);
}

int Neighbours::playerOf(int neighbourId) {
    auto known = database.ask("SELECT player FROM neighbour WHERE id = ?", neighbourId);
    return known.next() ? int(known.number(0)) : 0;
}

bool Neighbours::has(int player) {
    return database.ask("SELECT 1 FROM neighbour WHERE player = ?", player).next();
}

void Neighbours::catchUp(std::int64_t now) {
    for (const Ref<Neighbour>& neighbour : everybody()) {
        int player = playerOf(neighbour->id);
        // Only the latest due login is made up for: a neighbour with days 1 that missed five
        // logins gets one, not five.
        std::int64_t last = lastLoginDue(*neighbour, now);
        if (!player)
            player = settle(*neighbour);
        else if (friends.lastLogin(player) >= last)
            continue;
        logIn(*neighbour, player, last);
    }
}

// Event points that a neighbour has earned by `until` on a day of its login: it cooks for six hours, for
// points that vary from day to day and rise with its level.
static int cookedOn(std::int64_t day, const Neighbour& neighbour, std::int64_t until) {
    constexpr std::int64_t HOURS = 6;
    constexpr int LEAST = 6, VARIETY = 13;  // 6 to 18 points for each level
    // A hash in place of a random number: the same day always brings the same points.
    auto luck = unsigned(day / HOUR + neighbour.id) * 2654435761u >> 16;
    int all = neighbour.level * (LEAST + int(luck % VARIETY));
    // Points come in steps of a quarter of an hour, at most 24 of them. With `all` 20 and `until`
    // three hours after `day`, 20 * 12 / 24 = 10; from six hours on it is 20.
    return int(all * std::min((until - day) / (HOUR / 4), HOURS * 4) / (HOURS * 4));
}
List<Neighbours::Cook> Neighbours::cookedSince(std::int64_t start, std::int64_t until) {
    // Without this, a neighbour that isn't settled yet would be listed as player 0.
    catchUp(CommonUtil::DeviceTime());
    List<Cook> cooks;
    for (const Ref<Neighbour>& neighbour : everybody()) {
        std::int64_t rhythm = neighbour->days * CommonUtil::DAY;
        Cook& cook = cooks.add({playerOf(neighbour->id)});
        // Begins with the first login at or after `start`: for a daily login at hour 100 and
        // `start` at hour 100, `start - 1` finds hour 76, and a day later is hour 100. Cooking
        // begun before `start` isn't counted, nor a login exactly at `until`.
        for (std::int64_t day = lastLoginDue(*neighbour, start - 1) + rhythm; day < until; day += rhythm)
            cook.points += cookedOn(day, *neighbour, until);
    }
    return cooks;
}

// The neighbour follows the player, not the other way round. One without a player yet has id 0 and
// is passed over.
void Neighbours::welcome(int player, std::int64_t now) {
    for (const Ref<Neighbour>& neighbour : everybody())
        if (int shy = playerOf(neighbour->id);
            neighbour->privacy == PrivateMode::FOLLOWED && !friends.follows(shy, player))
            friends.follow(shy, player, now);
}

void Neighbours::helpWith(int player, std::int64_t now) {
    std::int64_t wait = setting("neighbour_help_time") * std::int64_t(60000);
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships)
        for (const Ref<ShipItem>& wish : ship->items) {
            // A wish waits one to four times the setting, by its item count: for 6 items, 6 % 4 =
            // 2 makes it three times. Repeated calls thus agree on when help is due.
            std::int64_t patience = (1 + wish->itemCount % 4) * wait;
            if (!wish->IsHelpRequestedAndIncompleteAndNotLoaded() || now - wish->updatedAt < patience)
                continue;
            // Needed before playerOf, which gives 0 for an unsettled neighbour. The swaps inside
            // are undone on return, so GameData::INSTANCE is the player's again.
            catchUp(now);
            // Picks by the second of the wish's last update: second 100 with 7 neighbours gives
            // 100 % 7 = 2, the third one.
            const Neighbour& helper = *everybody()[int(wish->updatedAt / 1000 % everybody().size())];
            wish->SetHelpedBy(playerOf(helper.id), helper.name, helper.lang, helper.icon);
            friends.visit(playerOf(helper.id), player, now);
        }
}
