#include "Economy.h"

#include <algorithm>
#include <array>

static const std::array<std::pair<const char*, const char*>, 3> materials = {
    {{"material1_id", "material1_num"},
     {"material2_id", "material2_num"},
     {"material3_id", "material3_num"}}};

void Economy::play(int minutes) {
    for (int i = 0; i < minutes; ++i, ++now, ++played) {
        for (Place& place : places) collect(place);
        for (Order& order : orders) deliver(order), turnDown(order);
        for (Place& place : places) start(place);
        rise();
    }
}

// Three fields and a cow barn to begin with; the level's own gifts; the trees as the land around them is
// opened.
void Economy::enterLevel() {
    if (level == 1) build(1010100, 3), build(1030100, 1);
    if (level == 5) build(1020100, 1);
    if (level == 6) build(1020200, 1);
    if (level == 8) build(1020300, 1);
    const Row& row = *tables.at("lv").find(level);
    build(1010100, row.number("lvup_field"));
    build(row.number("lvup_deco"), row.number("lvup_deco") > 0);
    while (int(orders.size()) < row.number("order_store_num")) orders.push_back(newOrder());
}

void Economy::build(int deco, int count) {
    if (count < 1) return;
    int type = tables.at("prod_base").find(deco)->number("type");
    int atOnce = type == 3 ? 2 : 1;  // animals have two slots from the start
    for (int i = 0; i < count * atOnce; ++i) places.push_back({.deco = deco});
}

void Economy::collect(Place& place) {
    if (place.product == 0 || place.ready > now) return;
    bool isTree = tables.at("prod_base").find(place.deco)->number("type") == 2;
    int count = isTree ? 3 : 1;
    stock[place.product] += count;
    xp += good(place.product).number("xp") * count;
    eventPoints += good(place.product).number("prod_event_point") * count;
    place.product = 0;
}

// What the orders lack comes first, then what there is least of; of these, what is done soonest.
void Economy::start(Place& place) {
    if (place.product != 0) return;
    const Row* best = nullptr;
    std::map<int, int> asked = wanted();
    auto rank = [&](const Row& row) {
        int lacking = asked[row.id()] - stock[row.id()];
        return std::tuple(lacking <= 0, lacking > 0 ? 0 : stock[row.id()], row.number("time"));
    };
    for (const Row& row : tables.at("prod_item").rows)
        if (row.number("deco_id") == place.deco && row.number("unlock_lv") <= level && canMake(row))
            if (!best || rank(row) < rank(*best)) best = &row;
    if (!best || stock[best->id()] > 12) return;
    for (auto [id, count] : materials)
        if (best->number(id) > 0) stock[best->number(id)] -= best->number(count);
    place.product = best->id();
    place.ready = now + best->number("time") / 60.0;
}

bool Economy::canMake(const Row& product) const {
    return std::all_of(materials.begin(), materials.end(), [&](auto material) {
        int id = product.number(material.first);
        auto held = stock.find(id);
        return id == 0 || (held != stock.end() && held->second >= product.number(material.second));
    });
}

std::map<int, int> Economy::wanted() const {
    std::map<int, int> counts;
    for (const Order& order : orders)
        for (auto [id, number] : order.goods) {
            counts[id] += number;
            const Row& made = good(id);
            for (auto [material, needed] : materials)
                if (int from = made.number(material)) counts[from] += number * made.number(needed);
        }
    return counts;
}

Economy::Order Economy::newOrder() {
    std::vector<int> known;
    for (const Row& row : tables.at("prod_item").rows)
        if (row.number("unlock_lv") <= level &&
            std::any_of(places.begin(), places.end(),
                        [&](const Place& p) { return p.deco == row.number("deco_id"); }))
            known.push_back(row.id());
    const Row& row = *tables.at("lv").find(level);
    Order order{.from = now + 3};
    int kinds = 1 + int(random() % unsigned(row.number("order_item_type")));
    for (int i = 0; i < kinds; ++i)
        order.goods[known[random() % known.size()]] +=
            1 + int(random() % unsigned(row.number("order_item_max")));
    return order;
}

void Economy::deliver(Order& order) {
    auto held = [&](const auto& entry) { return stock[entry.first] >= entry.second; };
    if (order.from > now || !std::all_of(order.goods.begin(), order.goods.end(), held)) return;
    for (auto [id, count] : order.goods) {
        stock[id] -= count;
        xp += good(id).number("order_xp") * count;
        coins += good(id).number("order_coin") * count;
    }
    ++delivered;
    order = newOrder();
}

void Economy::turnDown(Order& order) {
    constexpr double patience = 15, newOneTakes = 5;  // minutes
    if (now < order.from + patience) return;
    order = newOrder();
    order.from = now + newOneTakes;
}

void Economy::rise() {
    const Row* next = tables.at("lv").find(level + 1);
    if (!next || xp < next->number("xp")) return;
    xp -= next->number("xp");
    ++level;
    reached[level] = played;
    enterLevel();
}
