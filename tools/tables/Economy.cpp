#include "Economy.h"

#include <algorithm>
#include <numeric>
#include <tuple>
#include <utility>

#include "Maker.h"
#include "core/records/PresentType.h"

static constexpr double ROUND = 2;  // minutes from one look at a place to the next

// The tutorial brings the first level, and the first day has its presents.
Economy::Economy(const Tables& theTables, unsigned seed) : tables(theTables), random(seed) {
    constexpr double TUTORIAL = 5;
    now = played = TUTORIAL;
    coins = setting("tutorial_present_coin");
    for (const Row& row : tables.at("login_bonus_item").rows)
        if (row.number("login_bonus_id") == 1 && row.number("present_type") == int(PresentType::COIN)) {
            coins += row.number("present_count");
            break;
        }
    enterLevel();
    reached[++level] = {int(played), coins};
    enterLevel();
    for (int i = 0; i < 3; ++i) guests.push_back(newGuest());
}

// Whoever leaves begins what takes long.
void Economy::rest(int minutes) {
    isLeaving = true;
    for (Place& place : places) start(place);
    isLeaving = false;
    now += minutes;
}

int Economy::setting(const std::string& key) const {
    for (const Row& row : tables.at("setting").rows)
        if (row["key"].text == key) return row.number("value");
    return 0;
}

void Economy::play(int minutes) {
    for (double end = played + minutes; played < end; now += ROUND, played += ROUND) {
        for (Place& place : places) collect(place);
        loadShip();
        for (Order& order : orders) deliver(order), turnDown(order);
        sendTruck();
        servePicnic();
        collectQuests();
        sellSurplus();
        buyAnimals();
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

// One more in each house as soon as that is a small part of what has been earned.
void Economy::buyAnimals() {
    constexpr int PART = 4;
    for (const Row& house : tables.at("prod_base").rows) {
        if (house.number("type") != Animal) continue;
        auto has = std::count_if(places.begin(), places.end(),
                                 [&](const Place& place) { return place.deco == house.id(); });
        std::string next = "price_slot" + std::to_string(has + 1);
        if (has < 2 || has > 5 || (coins - spent) < PART * house.number(next)) continue;
        spent += house.number(next);
        places.push_back({.deco = house.id(), .kind = Animal, .ready = now});
    }
}

// Everybody has a helper from the beginning, who doubles what grows for two days.
int Economy::amountOf(const Place& place) const {
    constexpr double HELPED_FROM = 20, HELPED_UNTIL = 48 * 60;
    if (!place.product) return 0;
    bool grows = place.kind == Field || place.kind == Tree;
    int each = grows && now > HELPED_FROM && now < HELPED_UNTIL ? 2 : 1;
    return each * (place.kind == Tree ? setting("tree_acquire_count") : 1);
}
void Economy::collect(Place& place) {
    if (place.product == 0 || place.ready > now) return;
    int amount = amountOf(place);
    const Row& product = good(place.product);
    stock[place.product] += amount;
    xp += product.number("xp") * amount;
    eventPoints += product.number("prod_event_point") * amount;
    count(QuestType::ITEM_ALL, 0, amount);
    count(QuestType::ITEM_FACILITY, place.deco, amount);
    count(QuestType::ITEM_SPECIFIC, place.product, amount);
    place.product = 0;
}

// What the orders lack comes first, then what there is least of; of these, what is done soonest. Kitchens
// have a queue, and go on by themselves.
void Economy::start(Place& place) {
    constexpr int ENOUGH = 6;
    if (place.product != 0 || place.ready > now) return;
    const Row* best = nullptr;
    std::map<int, int> asked = wanted(), held = stock;
    for (const Place& other : places) held[other.product] += amountOf(other);
    auto rank = [&](const Row& row) {
        int lacking = asked[row.id()] - held[row.id()];
        int time = row.number("time");
        return std::tuple(lacking <= 0, lacking > 0 ? 0 : -lacking, isLeaving ? -time : time);
    };
    for (const Row& row : tables.at("prod_item").rows)
        if (row.number("deco_id") == place.deco && row.number("unlock_lv") <= level && hasMaterials(row))
            if (!best || rank(row) < rank(*best)) best = &row;
    if (!best || held[best->id()] - asked[best->id()] >= ENOUGH) return;
    for (auto [id, amount] : materialsOf(*best)) stock[id] -= amount;
    double from = place.kind == Kitchen ? std::max(place.ready, now - ROUND) : now;
    place.product = best->id();
    place.ready = from + best->number("time") / 60.0;
}

std::map<int, int> Economy::materialsOf(const Row& product) {
    std::map<int, int> counts;
    for (std::string material : {"material1", "material2", "material3"})
        if (int id = product.number(material + "_id")) counts[id] = product.number(material + "_num");
    return counts;
}
bool Economy::hasMaterials(const Row& product) const {
    auto needed = materialsOf(product);
    return std::all_of(needed.begin(), needed.end(), [&](auto material) {
        auto held = stock.find(material.first);
        return held != stock.end() && held->second >= material.second;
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
