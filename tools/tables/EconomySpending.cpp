// What comes with each day, and what the purse allows.
#include <algorithm>

#include "Economy.h"
#include "Maker.h"

// ---- The day's presents and goods
void Economy::beginDay() {
    today = int(now / DAY);
    if (today % WEEK == 0) picnicPoints = 0;
    const std::vector<Row>& calendars = tables.at("login_bonus_item").rows;  // one after the other
    givePresent(calendars[std::size_t(today) % calendars.size()], "present_type", "present_id_in_type",
                "present_count");
    takeLuckyDraw();
    fillShop();
}

void Economy::takeLuckyDraw() {
    const std::vector<Row>& draws = tables.at("random_login_bonus").rows;
    int all = 0;
    for (const Row& row : draws) all += row.number("odds");
    int drawn = randomBelow(all);
    for (const Row& row : draws)
        if ((drawn -= row.number("odds")) < 0)
            return givePresent(row, "present_type", "present_id_in_type", "present_count");
}

void Economy::fillShop() {
    offers.clear();
    for (const Row& place : tables.at("shop_slot").rows) {
        std::vector<const Row*> fitting;
        auto has = [](const Value& value, int each) {
            return std::find(value.list.begin(), value.list.end(), each) != value.list.end();
        };
        for (const Row& row : tables.at("shop_daily").rows)
            if (has(row["slot"], place.id()) && has(row["dow"], today % WEEK) &&
                std::find(offers.begin(), offers.end(), &row) == offers.end())
                fitting.push_back(&row);
        if (place.number("unlock_lv") <= level && !fitting.empty())
            offers.push_back(fitting[std::size_t(randomBelow(int(fitting.size())))]);
    }
}

void Economy::givePresent(const Row& row, const char* type, const char* id, const char* amount) {
    switch (PresentType(row.number(type))) {
        case PresentType::COIN: earn(row.number(amount)); break;
        case PresentType::ITEM: tools[row.number(id)] += row.number(amount); break;
        case PresentType::PRESENT_BOX: open(row.number(id)); break;
        default: break;
    }
}

// ---- What is bought
void Economy::earn(int amount) {
    coins += amount;
    purse += amount;
}
bool Economy::pay(int price) {
    constexpr int SEEDS = 200;  // coins that are kept for sowing
    if (price > 0 && purse < price + SEEDS) return false;
    purse -= price;
    return true;
}

void Economy::spend() {
    buyAnimals();
    buyShips();
    buyLand();
    enlargeWarehouse();
    buyInShop();
}

// Buys one more animal for a house once it costs no more than a quarter of the coins.
void Economy::buyAnimals() {
    constexpr int PART = 4;
    for (const Row& house : tables.at("prod_base").rows) {
        if (house.number("type") != Animal) continue;
        auto has = std::count_if(places.begin(), places.end(),
                                 [&](const Place& place) { return place.deco == house.id(); });
        std::string next = "price_slot" + std::to_string(has + 1);
        if (has < 2 || has > 5 || purse < PART * house.number(next)) continue;
        purse -= house.number(next);
        places.push_back({.deco = house.id(), .kind = Animal, .open = now});
    }
}

void Economy::buyShips() {
    constexpr int WAY = 2;  // levels between the unlocking of the dock and the land by the sea
    bool isFirst = ships.empty();
    if (ships.size() > 1 ||
        level < (isFirst ? setting("dock_unlock_level") + WAY : setting("ship_add_unlock_lv1")) ||
        !pay(setting(isFirst ? "dock_build_cost" : "ship_add_cost1")))
        return;
    ships.push_back({.back = now + (isFirst ? setting("dock_build_time") : 0)});
}

// Three areas a level, from the fourth on.
void Economy::buyLand() {
    constexpr int FIRST_LEVEL = 4, A_LEVEL = 3;
    int most = int(tables.at("start_area").rows.size()) + (level - FIRST_LEVEL + 1) * A_LEVEL;
    int needed = 0;
    for (const Row& row : tables.at("expansion_cost").rows)
        if (row.number("count") <= land) needed = row.number("item");
    if (land >= most || pickaxes() < needed ||
        !pay(setting("expansion_coin1") + land * setting("expansion_coin2")))
        return;
    pickaxes() -= needed;
    ++land;
}

void Economy::enlargeWarehouse() {
    const Row* next = tables.at("warehouse").find(warehouse + 1);
    if (!next || hammers() < next->number("required_item_num")) return;
    hammers() -= next->number("required_item_num");
    capacity += next->number("capacity");
    ++warehouse;
}

// Buys the most expensive offers first. Decos are worth having more than once, as they can be recycled;
// tools aren't bought while there are plenty.
void Economy::buyInShop() {
    constexpr int PLENTY = 20;
    std::stable_sort(offers.begin(), offers.end(), [](const Row* a, const Row* b) {
        return a->number("cost_coin") > b->number("cost_coin");
    });
    std::erase_if(offers, [this](const Row* offer) {
        if (offer->number("cost_jewel") || tools[offer->number("target_id")] >= PLENTY ||
            !pay(offer->number("cost_coin")))
            return false;
        givePresent(*offer, "type", "target_id", "num");
        return true;
    });
}
