#include "Economy.h"

#include <algorithm>
#include <numeric>
#include <tuple>
#include <utility>

enum Maker { Field = 1, Tree, Animal, Kitchen };
static const std::array<std::pair<const char*, const char*>, 3> materials = {
    {{"material1_id", "material1_num"},
     {"material2_id", "material2_num"},
     {"material3_id", "material3_num"}}};
static constexpr double ROUND = 2;  // minutes from one look at a place to the next

// The tutorial brings the first level, and the first day has its presents.
Economy::Economy(const Tables& theTables, unsigned seed) : tables(theTables), random(seed) {
    constexpr double TUTORIAL = 5;
    now = played = TUTORIAL;
    coins = setting("tutorial_present_coin");
    for (const Row& row : tables.at("login_bonus_item").rows)
        if (row.number("login_bonus_id") == 1 && row.number("present_type") == 102) {
            coins += row.number("present_count");
            break;
        }
    enterLevel();
    reached[++level] = {int(played), coins};
    enterLevel();
    for (int i = 0; i < 3; ++i) guests.push_back(newGuest());
}

int Economy::setting(const std::string& key) const {
    for (const Row& row : tables.at("setting").rows)
        if (row["key"].text == key) return row.number("value");
    return 0;
}

void Economy::play(int minutes) {
    for (double end = played + minutes; played < end; now += ROUND, played += ROUND) {
        for (Place& place : places) collect(place);
        for (Order& order : orders) deliver(order), turnDown(order);
        servePicnic();
        collectQuests();
        sellSurplus();
        for (Place& place : places) start(place);
        rise();
    }
}

// ---- The farm
// Three fields and a cow barn to begin with; the level's own gifts; the trees as the land around them is
// opened.
void Economy::enterLevel() {
    if (level == 1) build(1010100, 3), build(1030100, 1);
    if (level == 4) build(1020100, 1);
    if (level == 5) build(1020200, 1);
    if (level == 8) build(1020300, 1);
    const Row& row = *tables.at("lv").find(level);
    build(1010100, row.number("lvup_field"));
    build(row.number("lvup_deco"), row.number("lvup_deco") > 0);
    while (int(orders.size()) < row.number("order_store_num")) orders.push_back(newOrder());
}

void Economy::build(int deco, int count) {
    if (count < 1) return;
    const Row& base = *tables.at("prod_base").find(deco);
    int atOnce = base.number("type") == Animal ? 2 : 1;
    for (int i = 0; i < count * atOnce; ++i)
        places.push_back(
            {.deco = deco, .kind = base.number("type"), .ready = now + base.number("build_time") / 60.0});
}

// Everybody has a helper from the beginning, who doubles what grows for two days.
void Economy::collect(Place& place) {
    constexpr double HELPED_FROM = 20, HELPED_UNTIL = 48 * 60;
    if (place.product == 0 || place.ready > now) return;
    bool grows = place.kind == Field || place.kind == Tree;
    int each = grows && now > HELPED_FROM && now < HELPED_UNTIL ? 2 : 1;
    int amount = each * (place.kind == Tree ? setting("tree_acquire_count") : 1);
    const Row& product = good(place.product);
    stock[place.product] += amount;
    xp += product.number("xp") * amount;
    eventPoints += product.number("prod_event_point") * amount;
    count(1, 0, amount), count(2, place.deco, amount), count(3, place.product, amount);
    place.product = 0;
}

// What the orders lack comes first, then what there is least of; of these, what is done soonest. Kitchens
// have a queue, and go on by themselves.
void Economy::start(Place& place) {
    constexpr int ENOUGH = 6;
    if (place.product != 0 || place.ready > now) return;
    const Row* best = nullptr;
    std::map<int, int> asked = wanted();
    auto rank = [&](const Row& row) {
        int lacking = asked[row.id()] - stock[row.id()];
        return std::tuple(lacking <= 0, lacking > 0 ? 0 : -lacking, row.number("time"));
    };
    for (const Row& row : tables.at("prod_item").rows)
        if (row.number("deco_id") == place.deco && row.number("unlock_lv") <= level && hasMaterials(row))
            if (!best || rank(row) < rank(*best)) best = &row;
    if (!best || stock[best->id()] - asked[best->id()] >= ENOUGH) return;
    for (auto [id, amount] : materials)
        if (best->number(id) > 0) stock[best->number(id)] -= best->number(amount);
    double from = place.kind == Kitchen ? std::max(place.ready, now - ROUND) : now;
    place.product = best->id();
    place.ready = from + best->number("time") / 60.0;
}

bool Economy::hasMaterials(const Row& product) const {
    return std::all_of(materials.begin(), materials.end(), [&](auto material) {
        int id = product.number(material.first);
        auto held = stock.find(id);
        return id == 0 || (held != stock.end() && held->second >= product.number(material.second));
    });
}

void Economy::sellSurplus() {
    constexpr int ROOM = 60;
    std::map<int, int> asked = wanted();
    auto spare = [&](const auto& entry) { return entry.second - asked[entry.first]; };
    while (std::accumulate(stock.begin(), stock.end(), 0,
                           [](int sum, auto& each) { return sum + each.second; }) > ROOM) {
        auto most = std::max_element(stock.begin(), stock.end(),
                                     [&](auto& a, auto& b) { return spare(a) < spare(b); });
        if (spare(*most) < 1) return;
        --most->second;
        coins += (good(most->first).number("order_coin") + 1) / 2;
    }
}

void Economy::rise() {
    const Row* next = tables.at("lv").find(level + 1);
    if (!next || xp < next->number("xp")) return;
    xp -= next->number("xp");
    ++level;
    reached[level] = {int(played), coins};
    enterLevel();
}

// ---- Customers, as the server sends them
bool Economy::canMake(const Row& product) const {
    return product.number("unlock_lv") <= level &&
           std::any_of(places.begin(), places.end(),
                       [&](const Place& p) {
                           return p.deco == product.number("deco_id") && (p.product || p.ready <= now);
                       }) &&
           std::all_of(materials.begin(), materials.end(), [&](auto material) {
               int id = product.number(material.first);
               return id == 0 || canMake(good(id));
           });
}
std::vector<int> Economy::whatCanBeMade() const {
    std::vector<int> known;
    for (const Row& row : tables.at("prod_item").rows)
        if (canMake(row)) known.push_back(row.id());
    return known;
}

std::map<int, int> Economy::wanted() const {
    std::map<int, int> counts;
    for (const auto& list : {orders, guests})
        for (const Order& order : list)
            for (auto [id, number] : order.goods) {
                counts[id] += number;
                const Row& made = good(id);
                for (auto [material, needed] : materials)
                    if (int from = made.number(material)) counts[from] += number * made.number(needed);
            }
    return counts;
}

Economy::Order Economy::newOrder() {
    constexpr int PATIENCE = 15 * 60;  // seconds that a kitchen works for an order
    std::vector<int> known = whatCanBeMade();
    std::shuffle(known.begin(), known.end(), random);
    std::map<int, int> asked = wanted();
    std::stable_partition(known.begin(), known.end(), [&](int id) { return !asked.contains(id); });
    const Row& row = *tables.at("lv").find(level);
    Order order{.from = now};
    int kinds = std::min(1 + below(row.number("order_item_type")), int(known.size()));
    for (int i = 0; i < kinds; ++i) {
        int amount = 1 + below(row.number("order_item_max"));
        const Row& wish = good(known[std::size_t(i)]);
        bool isDish = wish.number("material1_id") > 0;
        order.goods[wish.id()] =
            isDish ? std::min(amount, std::max(PATIENCE / wish.number("time"), 1)) : amount;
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
        count(12, id, 1);
    }
    count(11, 0, 1), count(31, 0, coins - before);
    ++delivered;
    order = newOrder();
}

void Economy::turnDown(Order& order) {
    constexpr double PATIENCE = 15;  // minutes
    if (now < order.from + PATIENCE) return;
    order = newOrder();
    order.from = now + setting("order_cancel_interval") / 60.0;
}

// ---- The picnic: three guests, each with one wish; a round brings points, which bring rewards
Economy::Order Economy::newGuest() {
    std::vector<int> known = whatCanBeMade();
    int wish = known[std::size_t(below(int(known.size())))];
    return {.goods = {{wish, 1 + below(tables.at("lv").find(level)->number("order_item_max"))}}, .from = now};
}
void Economy::servePicnic() {
    constexpr int ROUND_POINTS = 20, COINS = 102;
    for (Order& guest : guests)
        if (guest.goods.size() && hand(guest)) {
            xp += good(guest.goods.begin()->first).number("order_xp");
            guest.goods.clear();
        }
    if (!std::all_of(guests.begin(), guests.end(), [](const Order& guest) { return guest.goods.empty(); }))
        return;
    int before = std::exchange(picnicPoints, picnicPoints + ROUND_POINTS);
    for (const Row& reward : tables.at("picnic_reward").rows)
        if (reward.number("present_type") == COINS && reward.number("point") > before &&
            reward.number("point") <= picnicPoints)
            coins += reward.number("present_count");
    for (Order& guest : guests) guest = newGuest();
}

// ---- Quests, of the kinds that this player can fulfil
void Economy::count(int type, int id, int amount) {
    for (Quest& quest : quests)
        if (quest.row && quest.row->number("type") == type &&
            (!quest.row->number("required_id") || quest.row->number("required_id") == id))
            quest.progress += amount;
}
void Economy::collectQuests() {
    static const std::set<int> counted{1, 2, 3, 11, 12, 31};
    for (Quest& quest : quests) {
        if (quest.row && quest.progress < quest.row->number("required_num")) continue;
        if (quest.row) coins += quest.row->number("reward_coin");
        std::vector<const Row*> open;
        for (const Row& row : tables.at("quest").rows)
            if (row.number("random_quest") && row.number("unlock_lv") <= level &&
                counted.contains(row.number("type")) &&
                std::none_of(quests.begin(), quests.end(),
                             [&](const Quest& other) { return other.row == &row; }))
                open.push_back(&row);
        quest = {open.empty() ? nullptr : open[std::size_t(below(int(open.size())))]};
    }
}
