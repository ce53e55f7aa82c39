// Who wants the farm's goods: customers, the ships, the picnic's guests and the quest board.
#include <algorithm>
#include <set>
#include <utility>

#include "Economy.h"

// ---- Customers, as the server sends them
bool Economy::canMake(const Good& product) const {
    // A place counts only once it is open. The ingredients are checked the same way down to goods
    // without materials, so a dish whose crop has no field can't be made, whatever is in stock.
    // Recipes must not form a circle, or this would never end.
    auto makesIt = [&](const Place& place) { return makes(place, product) && place.open <= now; };
    return product.level <= level && std::any_of(places.begin(), places.end(), makesIt) &&
           std::all_of(product.materials.begin(), product.materials.end(),
                       [&](auto material) { return canMake(goods.at(material.first)); });
}
std::vector<int> Economy::whatCanBeMade() const {
    std::vector<int> known;
    for (const auto& [id, good] : goods)
        if (canMake(good)) known.push_back(id);
    return known;
}

Economy::Order Economy::newOrder() {
    constexpr int PATIENCE = 15 * 60, SOON = 5 * 60;  // seconds that a kitchen works for an order
    // Goods of equal rank keep this shuffled order, and min_element takes the first of them, so
    // chance decides between equals.
    std::vector<int> known = whatCanBeMade();
    std::shuffle(known.begin(), known.end(), random);
    std::map<int, int> customers, busy;  // number by goods; seconds of work by kitchen
    auto ask = [&](int id, int amount) {
        ++customers[id];
        if (goods.at(id).isDish()) busy[goods.at(id).maker] += goods.at(id).seconds * amount;
    };
    // What the present orders ask for is counted first, so that wishes spread over goods and
    // kitchens.
    for (const Order& order : orders)
        for (auto [id, amount] : order.goods) ask(id, amount);
    Order order{.from = now};
    // The cap leaves a good in known for each round, as each round removes one.
    int kinds = std::min(1 + randomBelow(thisLevel->number("order_item_type")), int(known.size()));
    for (int i = 0; i < kinds; ++i) {
        // Fewest customers come first, then the least busy kitchen in steps of 300 seconds: 0 and
        // 299 are equal, 300 is one step more.
        auto rank = [&](int id) { return std::pair(customers[id], busy[goods.at(id).maker] / SOON); };
        auto next =
            std::min_element(known.begin(), known.end(), [&](int a, int b) { return rank(a) < rank(b); });
        const Good& wish = goods.at(*next);
        int amount = 1 + randomBelow(thisLevel->number("order_item_max"));
        // A dish of 400 seconds is wished at most twice (900 / 400), one of 1200 seconds still
        // once.
        if (wish.isDish()) amount = std::min(amount, std::max(PATIENCE / wish.seconds, 1));
        order.goods[wish.id] = amount;
        // Counted at once, so that the next wish of this order already sees this kitchen's work.
        ask(wish.id, amount);
        known.erase(next);
    }
    return order;
}

bool Economy::hand(const Order& order) {
    auto held = [&](const auto& entry) { return stock[entry.first] >= entry.second; };
    // All goods are checked before one is taken, so a refused order leaves the stock's amounts as
    // they were. An order without goods is accepted.
    if (order.from > now || !std::all_of(order.goods.begin(), order.goods.end(), held)) return false;
    for (auto [id, amount] : order.goods) stock[id] -= amount;
    return true;
}

void Economy::deliver(Order& order) {
    if (!hand(order)) return;
    int before = coins;
    for (auto [id, amount] : order.goods) {
        xp += goods.at(id).orderXp * amount;
        earn(goods.at(id).orderCoin * amount);
        // Each kind counts once, however many pieces of it were delivered.
        count(QuestType::ORDER_ITEM, id, 1);
    }
    count(QuestType::ORDER_ALL, 0, 1);
    // This comes before addHeart, so coins from a box opened there aren't part of the amount.
    count(QuestType::COIN_GET, 0, coins - before);
    ++delivered;
    addHeart();
    order = newOrder();
}

void Economy::turnDown(Order& order) {
    constexpr double PATIENCE = 15;  // minutes
    if (now < order.from + PATIENCE) return;
    order = newOrder();
    // The setting is divided by 60 because now is in minutes: 90 gives 1.5. Until then hand
    // refuses the order, and its patience starts only then too.
    order.from = now + setting("order_cancel_interval") / 60.0;
}

// ---- Presents: three hearts bring one, and one at a time travels; those that take no time are opened at
// once
void Economy::addHeart() {
    constexpr int HEARTS = 3, PLACES = 4;
    // The travelling box takes a place as well. With all four taken the heart is lost, since
    // hearts is only raised when there is room.
    if (int(presents.size()) + (truckBack > now) >= PLACES || ++hearts < HEARTS) return;
    hearts = 0;
    ++boxes;
    int next = 0;
    // The last fitting row wins: with cycles of 1 and 5, the fifth box is that of the later row.
    // Rows with 0 are never drawn.
    for (const Row& row : tables.at("box").rows)
        if (int cycle = row.number("lottery_num"); cycle > 0 && boxes % cycle == 0) next = row.id();
    if (tables.at("box").find(next)->number("hour"))
        presents.push_back(next);
    else
        open(next);
}
void Economy::sendTruck() {
    if (truckBack > now || presents.empty()) return;
    // The box is opened at departure. The journey only keeps the truck, and one place in addHeart,
    // occupied.
    truckBack = now + tables.at("box").find(presents[0])->number("hour") * 60;
    open(presents[0]);
    presents.erase(presents.begin());
}
void Economy::open(int box) {
    const Row& row = *tables.at("box").find(box);
    int more = thisLevel->number("lottery_ex_coin");  // thousandths
    // Whole numbers throughout: 10 and 21 give 15, and with 100 thousandths more 15 * 1100 / 1000
    // = 16. Multiplying before dividing keeps the thousandths.
    earn((row.number("coin_min") + row.number("coin_max")) / 2 * (1000 + more) / 1000);
    // The comparison adds 1 or 0, so item1 is a chance in percent.
    hammers() += randomBelow(100) < row.number("item1");
    count(QuestType::PRESENT_OPEN, 0, 1);
}

// ---- The ships: their crates bring experience for all that the goods are worth
std::vector<Economy::Order> Economy::newCrates() {
    std::vector<int> known = whatCanBeMade();
    std::shuffle(known.begin(), known.end(), random);
    int crateCount = setting("ship_compartments");
    int least = setting("ship_item_min"), most = setting("ship_item_max");
    // The share of a level's experience that each crate should bring: 1000 xp at 30 percent over 3
    // crates is 100, which is 5 pieces of a good worth 20.
    double worth = (nextLevel ? nextLevel : thisLevel)->number("xp") * setting("ship_xp") / 100. / crateCount;
    auto howMany = [&](int id) { return worth / worthOnShip(id); };
    // The distance from the allowed range, 0 inside it: for 2 to 4 pieces, a good that would need
    // 5 is off by 1. The stable sort keeps the shuffled order among equals.
    auto offBy = [&](int id) { return std::max({least - howMany(id), howMany(id) - most, 0.}); };
    std::stable_sort(known.begin(), known.end(), [&](int a, int b) { return offBy(a) < offBy(b); });
    std::vector<Order> all;
    std::set<int> kitchens;  // one crate for each kitchen
    for (std::size_t i = 0; int(all.size()) < crateCount; ++i) {
        const Good& wish = goods.at(known[i % known.size()]);
        // Only the first pass skips a kitchen that has a crate. Later passes repeat goods, so the
        // crates get filled even with few kinds.
        if (i < known.size() && wish.isDish() && !kitchens.insert(wish.maker).second) continue;
        all.push_back(
            {.goods = {{wish.id, std::clamp(int(howMany(wish.id) + 0.5), least, most)}}, .from = now});
    }
    return all;
}
void Economy::load(Ship& ship) {
    constexpr int SILVER = 3;  // an average one of the boxes that ships bring
    if (ship.back > now) return;
    if (ship.crates.empty()) {
        // A ship without crates is either back from a trip or new, and a new one brings no box.
        if (ship.hasSailed) open(SILVER);
        ship.crates = newCrates();
    }
    // Crates are loaded one by one as stock allows; the others wait for a later call. Experience
    // comes with loading, not with the return.
    std::erase_if(ship.crates, [&](const Order& crate) {
        if (!hand(crate)) return false;
        auto [id, amount] = *crate.goods.begin();
        xp += worthOnShip(id) * amount;
        return true;
    });
    if (!ship.crates.empty()) return;
    // Added without conversion, so this setting is in minutes.
    ship.back = now + setting("ship_trip_time");
    ship.hasSailed = true;
    count(QuestType::DOCK_SHIP_LAUNCH, 0, 1);
}

// ---- The picnic: three guests, each with one wish; a round brings points, which bring rewards
Economy::Order Economy::newGuest() {
    std::vector<int> known = whatCanBeMade();
    int wish = known[std::size_t(randomBelow(int(known.size())))];
    return {.goods = {{wish, 1 + randomBelow(thisLevel->number("order_item_max"))}}, .from = now};
}
void Economy::servePicnic() {
    constexpr int ROUND_POINTS = 20;
    // A served guest stays as an order without goods until the round ends. The size is checked
    // because hand would accept such an order again.
    for (Order& guest : guests)
        if (guest.goods.size() && hand(guest)) {
            auto [wish, amount] = *guest.goods.begin();
            xp += goods.at(wish).orderXp * amount;
            guest.goods.clear();
        }
    if (!std::all_of(guests.begin(), guests.end(), [](const Order& guest) { return guest.goods.empty(); }))
        return;
    // Rewards above the old and up to the new points are given, so going from 20 to 40 doesn't
    // repeat the one at 20. beginDay sets the points back each week.
    int before = std::exchange(picnicPoints, picnicPoints + ROUND_POINTS);
    for (const Row& reward : tables.at("picnic_reward").rows)
        if (reward.number("point") > before && reward.number("point") <= picnicPoints)
            givePresent(reward, "present_type", "present_id_in_type", "present_count");
    for (Order& guest : guests) guest = newGuest();
}

// ---- Quests, of the kinds that this player can fulfil
void Economy::count(QuestType type, int id, int amount) {
    for (Quest& quest : quests)
        if (quest.row && QuestType(quest.row->number("type")) == type &&
            (!quest.row->number("required_id") || quest.row->number("required_id") == id))
            quest.progress += amount;
}
void Economy::collectQuests() {
    using enum QuestType;
    static const std::set<QuestType> counted{ITEM_ALL,   ITEM_FACILITY, ITEM_SPECIFIC, ORDER_ALL,
                                             ORDER_ITEM, COIN_GET,      PRESENT_OPEN,  DOCK_SHIP_LAUNCH};
    for (Quest& quest : quests) {
        // An empty slot goes on to the draw, so it is tried again at each call.
        if (quest.row && quest.progress < quest.row->number("required_num")) continue;
        if (quest.row) earn(quest.row->number("reward_coin"));
        std::vector<const Row*> open;  // the newest first
        // The fulfilled quest is still in its slot here, so it can't follow itself.
        for (const Row& row : tables.at("quest").rows)
            if (row.number("random_quest") && row.number("unlock_lv") <= level &&
                counted.contains(QuestType(row.number("type"))) &&
                std::none_of(quests.begin(), quests.end(),
                             [&](const Quest& other) { return other.row == &row; }))
                open.push_back(&row);
        std::stable_sort(open.begin(), open.end(), [](const Row* a, const Row* b) {
            return a->number("unlock_lv") > b->number("unlock_lv");
        });
        int choice = std::min(int(open.size()), setting("quest_choice"));
        // Progress starts at 0 again, without what was beyond the goal. If nothing is open, the
        // slot stays empty.
        quest = {choice ? open[std::size_t(randomBelow(choice))] : nullptr};
    }
}
