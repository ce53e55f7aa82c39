// Who wants the farm's goods: customers, the ship, the picnic's guests and the quest board.
#include <algorithm>
#include <set>
#include <utility>

#include "Economy.h"
#include "core/records/PresentType.h"

// ---- Customers, as the server sends them
bool Economy::canMake(const Row& product) const {
    auto needed = materialsOf(product);
    return product.number("unlock_lv") <= level &&
           std::any_of(places.begin(), places.end(),
                       [&](const Place& p) {
                           return p.deco == product.number("deco_id") && (p.product || p.ready <= now);
                       }) &&
           std::all_of(needed.begin(), needed.end(),
                       [&](auto material) { return canMake(good(material.first)); });
}
std::vector<int> Economy::whatCanBeMade() const {
    std::vector<int> known;
    for (const Row& row : tables.at("prod_item").rows)
        if (canMake(row)) known.push_back(row.id());
    return known;
}

std::map<int, int> Economy::wanted() const {
    std::map<int, int> counts;
    for (const auto& list : {orders, guests, crates})
        for (const Order& order : list)
            for (auto [id, number] : order.goods) {
                counts[id] += number;
                for (auto [material, needed] : materialsOf(good(id))) counts[material] += number * needed;
            }
    return counts;
}

Economy::Order Economy::newOrder() {
    constexpr int PATIENCE = 15 * 60, SOON = 5 * 60;  // seconds that a kitchen works for an order
    std::vector<int> known = whatCanBeMade();
    std::shuffle(known.begin(), known.end(), random);
    std::map<int, int> customers, busy;  // by goods, and by kitchen
    auto ask = [&](int id, int amount) {
        ++customers[id];
        if (isDish(good(id))) busy[good(id).number("deco_id")] += good(id).number("time") * amount;
    };
    for (const Order& order : orders)
        for (auto [id, amount] : order.goods) ask(id, amount);
    const Row& row = *tables.at("lv").find(level);
    Order order{.from = now};
    int kinds = std::min(1 + below(row.number("order_item_type")), int(known.size()));
    for (int i = 0; i < kinds; ++i) {
        auto rank = [&](int id) { return std::pair(customers[id], busy[good(id).number("deco_id")] / SOON); };
        auto next =
            std::min_element(known.begin(), known.end(), [&](int a, int b) { return rank(a) < rank(b); });
        const Row& wish = good(*next);
        int amount = 1 + below(row.number("order_item_max"));
        if (isDish(wish)) amount = std::min(amount, std::max(PATIENCE / wish.number("time"), 1));
        order.goods[wish.id()] = amount;
        ask(wish.id(), amount);
        known.erase(next);
    }
    return order;
}

bool Economy::hand(const Order& order) {
    auto held = [&](const auto& entry) { return stock[entry.first] >= entry.second; };
    if (order.from > now || !std::all_of(order.goods.begin(), order.goods.end(), held)) return false;
    for (auto [id, amount] : order.goods) stock[id] -= amount;
    return true;
}

void Economy::deliver(Order& order) {
    if (!hand(order)) return;
    int before = coins;
    for (auto [id, amount] : order.goods) {
        xp += good(id).number("order_xp") * amount;
        coins += good(id).number("order_coin") * amount;
        count(QuestType::ORDER_ITEM, id, 1);
    }
    count(QuestType::ORDER_ALL, 0, 1), count(QuestType::COIN_GET, 0, coins - before);
    ++delivered;
    addHeart();
    order = newOrder();
}

void Economy::turnDown(Order& order) {
    constexpr double PATIENCE = 15;  // minutes
    if (now < order.from + PATIENCE) return;
    order = newOrder();
    order.from = now + setting("order_cancel_interval") / 60.0;
}

// ---- Presents: three hearts bring one, and one at a time travels; those that take no time are opened at
// once
void Economy::addHeart() {
    constexpr int HEARTS = 3, PLACES = 4;
    if (int(presents.size()) + (truckBack > now) >= PLACES || ++hearts < HEARTS) return;
    hearts = 0, ++boxes;
    int next = 0;
    for (const Row& row : tables.at("box").rows)
        if (int cycle = row.number("lottery_num"); cycle > 0 && boxes % cycle == 0) next = row.id();
    if (tables.at("box").find(next)->number("hour"))
        presents.push_back(next);
    else
        open(next);
}
void Economy::sendTruck() {
    if (truckBack > now || presents.empty()) return;
    truckBack = now + tables.at("box").find(presents[0])->number("hour") * 60;
    open(presents[0]);
    presents.erase(presents.begin());
}
void Economy::open(int box) {
    const Row& row = *tables.at("box").find(box);
    int more = tables.at("lv").find(level)->number("lottery_ex_coin");  // of 1000
    coins += (row.number("coin_min") + row.number("coin_max")) / 2 * (1000 + more) / 1000;
    count(QuestType::PRESENT_OPEN, 0, 1);
}

// ---- The ship: its crates bring experience for all that the goods are worth
int Economy::worthOnShip(int id) const { return good(id).number("order_xp") + good(id).number("order_coin"); }
std::vector<Economy::Order> Economy::newCrates() {
    std::vector<int> known = whatCanBeMade();
    std::shuffle(known.begin(), known.end(), random);
    int crateCount = setting("ship_compartments");
    int least = setting("ship_item_min"), most = setting("ship_item_max");
    double worth = tables.at("lv").find(level + 1)->number("xp") * setting("ship_xp") / 100. / crateCount;
    auto howMany = [&](int id) { return worth / worthOnShip(id); };
    auto offBy = [&](int id) { return std::max({least - howMany(id), howMany(id) - most, 0.}); };
    std::stable_sort(known.begin(), known.end(), [&](int a, int b) { return offBy(a) < offBy(b); });
    std::vector<Order> all;
    for (int i = 0; i < crateCount; ++i) {
        int id = known[std::size_t(i) % known.size()];
        all.push_back({.goods = {{id, std::clamp(int(howMany(id) + 0.5), least, most)}}, .from = now});
    }
    return all;
}
void Economy::loadShip() {
    constexpr int WAY = 2;     // levels, until there is land by the sea and a dock
    constexpr int SILVER = 3;  // of the boxes that ships bring, one in the middle
    if (level < setting("dock_unlock_level") + WAY || shipBack > now) return;
    if (crates.empty()) {
        if (shipBack) open(SILVER);
        crates = newCrates();
    }
    std::erase_if(crates, [&](const Order& crate) {
        if (!hand(crate)) return false;
        auto [id, amount] = *crate.goods.begin();
        xp += worthOnShip(id) * amount;
        return true;
    });
    if (!crates.empty()) return;
    shipBack = now + setting("ship_trip_time");
    count(QuestType::DOCK_SHIP_LAUNCH, 0, 1);
}

// ---- The picnic: three guests, each with one wish; a round brings points, which bring rewards
Economy::Order Economy::newGuest() {
    std::vector<int> known = whatCanBeMade();
    int wish = known[std::size_t(below(int(known.size())))];
    return {.goods = {{wish, 1 + below(tables.at("lv").find(level)->number("order_item_max"))}}, .from = now};
}
void Economy::servePicnic() {
    constexpr int ROUND_POINTS = 20;
    for (Order& guest : guests)
        if (guest.goods.size() && hand(guest)) {
            auto [wish, amount] = *guest.goods.begin();
            xp += good(wish).number("order_xp") * amount;
            guest.goods.clear();
        }
    if (!std::all_of(guests.begin(), guests.end(), [](const Order& guest) { return guest.goods.empty(); }))
        return;
    int before = std::exchange(picnicPoints, picnicPoints + ROUND_POINTS);
    for (const Row& reward : tables.at("picnic_reward").rows)
        if (PresentType(reward.number("present_type")) == PresentType::COIN &&
            reward.number("point") > before && reward.number("point") <= picnicPoints)
            coins += reward.number("present_count");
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
        if (quest.row && quest.progress < quest.row->number("required_num")) continue;
        if (quest.row) coins += quest.row->number("reward_coin");
        std::vector<const Row*> open;
        for (const Row& row : tables.at("quest").rows)
            if (row.number("random_quest") && row.number("unlock_lv") <= level &&
                counted.contains(QuestType(row.number("type"))) &&
                std::none_of(quests.begin(), quests.end(),
                             [&](const Quest& other) { return other.row == &row; }))
                open.push_back(&row);
        quest = {open.empty() ? nullptr : open[std::size_t(below(int(open.size())))]};
    }
}
