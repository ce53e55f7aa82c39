#include "Economy.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "Maker.h"

static constexpr double ROUND = 2;  // minutes from one look at a place to the next

Economy::Good::Good(const Row& row)
    : id(row.id()),
      maker(row.number("deco_id")),
      level(row.number("unlock_lv")),
      seconds(row.number("time")),
      cost(row.number("coin_cost")),
      xp(row.number("xp")),
      eventPoints(row.number("prod_event_point")),
      orderXp(row.number("order_xp")),
      orderCoin(row.number("order_coin")) {
    for (std::string material : {"material1", "material2", "material3", "material4"})
        if (int needed = row.number(material + "_id")) materials[needed] = row.number(material + "_num");
}

// Begins after the tutorial: at level 2, with the presents for new players.
Economy::Economy(const Tables& theTables, unsigned seed)
    : land(int(theTables.at("start_area").rows.size())), tables(theTables), random(seed) {
    constexpr double TUTORIAL = 5;
    for (const Row& row : tables.at("setting").rows) settings[row["key"].text] = row.number("value");
    for (const Row& row : tables.at("prod_item").rows) goods.emplace(row.id(), row);
    fruits = setting("tree_acquire_count");
    now = played = TUTORIAL;
    purse = setting("initial_coin");
    capacity = setting("initial_capacity");
    earn(setting("tutorial_present_coin"));
    for (const Row& row : tables.at("start_present").rows)
        givePresent(row, "present_type", "present_id_in_type", "count");
    enterLevel();
    reached[++level] = {int(played), coins};
    enterLevel();
    for (int i = 0; i < 3; ++i) guests.push_back(newGuest());
}

// ---- The player's time
void Economy::play(int minutes) {
    if (int(now / DAY) > today) beginDay();
    for (double end = played + minutes; played < end; now += ROUND, played += ROUND) {
        for (Place& place : places) collect(place);
        for (Ship& ship : ships) load(ship);
        for (Order& order : orders) {
            deliver(order);
            turnDown(order);
        }
        sendTruck();
        servePicnic();
        collectQuests();
        sellSurplus();
        spend();
        startWork();
        rise();
    }
}

// Before leaving the game, the player starts what takes long.
void Economy::rest(int minutes) {
    isLeaving = true;
    startWork();
    isLeaving = false;
    now += minutes;
}

void Economy::spendDay() {
    constexpr int VISITS = 4, VISIT = 10;
    if (earned.empty()) earned.push_back(coins);
    for (int visit = 0; visit < VISITS; ++visit) {
        play(VISIT);
        rest(DAY / VISITS - VISIT);
    }
    earned.push_back(coins);
}
double Economy::income() const {
    std::size_t days = std::min<std::size_t>(earned.size(), WEEK + 1);
    return days < 2 ? 0 : double(coins - earned[earned.size() - days]) / double(days - 1);
}

// ---- The farm
// Adds what a level brings: three fields and a cow barn at the first one, the gifts that the tables name,
// and fruit trees at the levels at which players usually open the land around them.
void Economy::enterLevel() {
    if (level == 1) {
        build(1010100, 3);
        build(1030100, 1);
    }
    if (level == 4) build(1020100, 1);
    if (level == 5) build(1020200, 1);
    if (level == 8) build(1020300, 1);
    thisLevel = tables.at("lv").find(level);
    nextLevel = tables.at("lv").find(level + 1);
    build(1010100, thisLevel->number("lvup_field"));
    build(thisLevel->number("lvup_deco"), 1);
    while (int(orders.size()) < thisLevel->number("order_store_num")) orders.push_back(newOrder());
}

// A level's gift may be a decoration, which makes nothing.
void Economy::build(int deco, int count) {
    const Row* base = tables.at("prod_base").find(deco);
    if (!base) return;
    int atOnce = base->number("type") == Animal ? 2 : 1;  // a new barn has two animals
    for (int i = 0; i < count * atOnce; ++i)
        places.push_back(
            {.deco = deco, .kind = base->number("type"), .open = now + base->number("build_time") / 60.0});
}

// A tree counts as bearing the fruit of all its looks.
bool Economy::makes(const Place& place, const Good& product) {
    return place.deco == (place.kind == Tree ? product.maker - product.maker % 100 : product.maker);
}

// For the first two days, new players have a boost that doubles what grows.
int Economy::amountOf(const Place& place) const {
    constexpr double HELPED_FROM = 20, HELPED_UNTIL = 2 * DAY;
    bool grows = place.kind == Field || place.kind == Tree;
    int each = grows && now > HELPED_FROM && now < HELPED_UNTIL ? 2 : 1;
    return each * (place.kind == Tree ? fruits : 1);
}
void Economy::collect(Place& place) {
    int amount = amountOf(place);
    for (; !place.work.empty() && place.work[0].ready <= now; place.work.pop_front()) {
        const Good& product = goods.at(place.work[0].product);
        stock[product.id] += amount;
        xp += product.xp * amount;
        eventPoints += product.eventPoints * amount;
        count(QuestType::ITEM_ALL, 0, amount);
        count(QuestType::ITEM_FACILITY, place.deco, amount);
        count(QuestType::ITEM_SPECIFIC, product.id, amount);
    }
}

Economy::Needs Economy::needs() const {
    Needs needs{.asked = {}, .held = stock};
    auto ask = [&](const std::vector<Order>& list) {
        for (const Order& order : list)
            for (auto [id, number] : order.goods) {
                needs.asked[id] += number;
                for (auto [material, needed] : goods.at(id).materials)
                    needs.asked[material] += number * needed;
            }
    };
    ask(orders);
    ask(guests);
    for (const Ship& ship : ships) ask(ship.crates);
    for (const Place& place : places)
        for (const Batch& batch : place.work) needs.held[batch.product] += amountOf(place);
    return needs;
}

// Kitchens work through a queue.
void Economy::startWork() {
    Needs all = needs();
    for (Place& place : places) {
        int queue = place.kind == Kitchen ? setting("function_init_open_slot") : 1;
        while (place.open <= now && int(place.work.size()) < queue && startNext(place, all)) {}
    }
}

// Starts what the orders lack, or else what there is least of. Of equal goods it takes the quickest, or the
// slowest before the player leaves.
bool Economy::startNext(Place& place, Needs& all) {
    constexpr int ENOUGH = 6;
    const Good* best = nullptr;
    auto rank = [&](const Good& good) {
        int lacking = all.asked[good.id] - all.held[good.id];
        return std::tuple(lacking <= 0, lacking > 0 ? 0 : -lacking, isLeaving ? -good.seconds : good.seconds);
    };
    for (const auto& [id, good] : goods)
        if (makes(place, good) && good.level <= level && good.cost <= purse && hasMaterials(good))
            if (!best || rank(good) < rank(*best)) best = &good;
    if (!best || all.held[best->id] - all.asked[best->id] >= ENOUGH) return false;
    for (auto [id, amount] : best->materials) {
        stock[id] -= amount;
        all.held[id] -= amount;
    }
    all.held[best->id] += amountOf(place);
    purse -= best->cost;
    double from = place.work.empty() ? now : place.work.back().ready;
    place.work.push_back({best->id, from + best->seconds / 60.0});
    return true;
}

bool Economy::hasMaterials(const Good& product) const {
    return std::all_of(product.materials.begin(), product.materials.end(), [&](auto material) {
        auto held = stock.find(material.first);
        return held != stock.end() && held->second >= material.second;
    });
}

void Economy::sellSurplus() {
    std::map<int, int> asked = needs().asked;
    auto spare = [&](const auto& entry) { return entry.second - asked[entry.first]; };
    int stored =
        std::accumulate(stock.begin(), stock.end(), 0, [](int sum, auto& each) { return sum + each.second; });
    for (; stored > capacity; --stored) {
        auto most = std::max_element(stock.begin(), stock.end(),
                                     [&](auto& a, auto& b) { return spare(a) < spare(b); });
        if (spare(*most) < 1) return;
        --most->second;
        earn((goods.at(most->first).orderCoin + 1) / 2);
    }
}

void Economy::rise() {
    if (!nextLevel || xp < nextLevel->number("xp")) return;
    xp -= nextLevel->number("xp");
    ++level;
    reached[level] = {int(played), coins};
    enterLevel();
}
