// Checks decorations, levels, land and what makes goods.
#include <algorithm>

#include "Checker.h"
#include "Maker.h"
#include "core/FarmSize.h"

void Checker::checkDecos() {
    const Table& decos = table("deco");
    for (int needed : {1010100, 1030100, 1040200, 2000100, 4200300})
        if (!find("deco", needed)) fault(decos, "the game needs deco " + text(needed));
    // Old ids that the game replaces by others.
    for (auto [old, now] : {std::pair{3000800, 3000110}, std::pair{4000100, 4000210}})
        if (find("deco", old) && !find("deco", now))
            fault(*find("deco", old), "deco " + text(old) + " needs deco " + text(now));
    for (const Row& deco : decos.rows) {
        if (!deco.enabled()) continue;
        checkDecoForm(deco);
        checkDecoFamily(deco, "origin_deco_id");
        checkDecoFamily(deco, "arrange_base_deco_id");
        require(deco, "rank and rarity", "deco_arrange_rank",
                deco.number("arrange_rank") * 10 + deco.number("rarity"));
        if (deco.number("size") < 1) fault(deco, "size must be 1 or more");
    }
}

void Checker::checkDecoForm(const Row& deco) {
    int rank = deco.number("arrange_rank");
    bool hasOrigin = deco.number("origin_deco_id") > 0, hasBase = deco.number("arrange_base_deco_id") > 0;
    if (rank == 1 && (hasOrigin || hasBase))
        fault(deco, "an origin (rank 1) names no origin_deco_id and no arrange_base_deco_id");
    if (rank >= 2 && (!hasOrigin || hasBase)) fault(deco, "a rank-up form names its origin_deco_id only");
    if (rank == 0 && (hasOrigin || !hasBase))
        fault(deco, "a variant (rank 0) names its arrange_base_deco_id only");
}

// All decos of a family come at the same level and have the same size.
void Checker::checkDecoFamily(const Row& deco, const std::string& link) {
    const Row* head = find("deco", deco.number(link));
    if (!head || deco.number(link) == 0) return;
    for (const char* column : {"unlock_lv", "size", "type"})
        if (head->number(column) != deco.number(column))
            fault(deco, std::string(column) + " differs from that of " + link + " " + text(head->id()));
}

void Checker::checkLevels() {
    checkNoGaps("lv");
    for (const Row& level : table("lv").rows) {
        if (!level.enabled()) fault(level, "every level must be enabled");
        if (level.id() > 1 && level.number("xp") <= 0) fault(level, "xp must be above 0");
        if (level.number("lvup_field") > 0 && level.number("lvup_deco") > 0)
            fault(level, "a level grants fields or a deco, not both");
    }
    checkNoGaps("food_function_upgrade");
    checkNoGaps("warehouse");
}

void Checker::checkLand() {
    // An area's id is 1000000 + 1000 * y + x of its first cell.
    const Table& land = table("expansion");
    for (const Row& area : land.rows) {
        int x = (area.id() - 1000000) % 1000, y = (area.id() - 1000000) / 1000;
        if (area.id() < 1000000 || x % 5 || y % 5 || x >= FarmSize::COLUMNS || y >= FarmSize::ROWS)
            fault(area, "the id " + text(area.id()) + " is no area of 5 x 5 cells on the grid");
    }
    for (int y = 0; y < FarmSize::ROWS; y += 5) {
        // The game looks for the last usable cell in each row of areas, so there must be one.
        if (std::none_of(land.rows.begin(), land.rows.end(), [y](const Row& area) {
                return (area.id() - 1000000) / 1000 == y && !area.number("cant_unlock");
            }))
            fault(land, "no area of row " + text(y) + " can be bought");
        // An area without a row counts as open from the start, which none from column 100 on may be.
        for (int x = 100; x < FarmSize::COLUMNS; x += 5)
            if (!find("expansion", 1000000 + y * 1000 + x))
                fault(land, "the strip from column 100 lacks area " + text(1000000 + y * 1000 + x));
    }
}

void Checker::checkLandCosts() {
    int last = -1;
    for (const Row& cost : table("expansion_cost").rows) {
        if (last < 0 && cost.number("count") != 0) fault(cost, "the first row must begin at count 0");
        if (cost.number("count") <= last) fault(cost, "count must rise from row to row");
        last = cost.number("count");
    }
}

void Checker::checkGoods() {
    constexpr int longest = 2147483;  // seconds; the game counts milliseconds in 32 bits
    for (const Row& product : table("prod_item").rows) {
        const Row* item = find("item", product.id());
        if (item && item->number("type") != GOODS)
            fault(product, "item " + text(item->id()) + " is no goods (type 1)");
        if (product.number("time") < 1 || product.number("time") > longest)
            fault(product, "time must be 1 to " + text(longest) + " seconds");
        checkRecipe(product);
        checkProducer(product);
    }
    checkTrees();
    checkWorth();
    for (const Row& item : table("item").rows)
        if (item.enabled() && item.number("type") == GOODS && !find("prod_item", item.id()))
            fault(item, "nobody makes item " + text(item.id()) + ": it needs a row in prod_item");
}

// Each look of a fruit tree bears fruit of its own: without any, nothing can be picked there.
void Checker::checkTrees() {
    for (const Row& deco : table("deco").rows) {
        int base = deco.number("arrange_base_deco_id");
        const Row* producer = find("prod_base", base > 0 ? base : deco.id());
        if (deco.enabled() && producer && producer->number("type") == Tree &&
            !exists("prod_item", "deco_id", deco.id()))
            fault(deco, "tree " + text(deco.id()) + " bears nothing: it needs a row in prod_item");
    }
}

// A product must pay more than those that the same maker learns earlier, or nobody would make it.
void Checker::checkWorth() {
    const std::vector<Row>& goods = table("prod_item").rows;
    for (const Row& later : goods) {
        int coins = later.number("order_coin");
        auto isBetter = [&](const Row& earlier) {
            return earlier.number("deco_id") == later.number("deco_id") &&
                   earlier.number("unlock_lv") < later.number("unlock_lv") &&
                   earlier.number("order_coin") >= coins;
        };
        if (auto better = std::find_if(goods.begin(), goods.end(), isBetter); better != goods.end())
            fault(later, "goods " + text(later.id()) + " pay " + text(coins) + " coins, but " +
                             text(better->id()) + ", which the same maker learns earlier, " +
                             text(better->number("order_coin")));
    }
}

void Checker::checkRecipe(const Row& product) {
    for (const char* material : {"material1", "material2", "material3", "material4"}) {
        int id = product.number(std::string(material) + "_id"),
            count = product.number(std::string(material) + "_num");
        if ((id > 0) != (count > 0)) fault(product, std::string(material) + " needs an id and a number");
        const Row* made = find("prod_item", id);
        if (id > 0 && made && made->number("unlock_lv") > product.number("unlock_lv"))
            fault(product, std::string(material) + " " + text(id) + " comes only at level " +
                               text(made->number("unlock_lv")));
    }
}

void Checker::checkProducer(const Row& product) {
    const Row* maker = find("deco", product.number("deco_id"));
    if (maker && maker->number("unlock_lv") > product.number("unlock_lv"))
        fault(product, "deco " + text(maker->id()) + ", which makes it, comes only at level " +
                           text(maker->number("unlock_lv")));
}

// Each facility comes to the player by itself: from the start, on a piece of land, or as the gift of its
// level. It has something to make at that level.
void Checker::checkFacilities() {
    for (const Row& facility : table("prod_base").rows) {
        const Row* deco = find("deco", facility.id());
        // Other looks come as function_arrange_condition.yaml says.
        bool isOtherLook = deco && deco->number("arrange_base_deco_id") > 0;
        if (!deco || isOtherLook || facility.number("type") < Tree) continue;
        auto names = [&](const char* tableName, const char* column) {
            return std::any_of(table(tableName).rows.begin(), table(tableName).rows.end(),
                               [&](const Row& row) { return row.number(column) == facility.id(); });
        };
        int level = deco->number("unlock_lv");
        const Row* gift = find("lv", level);
        if (!names("start_tile", "deco_id") && !names("expansion", "deco_id") &&
            !(gift && gift->number("lvup_deco") == facility.id()))
            fault(facility, "level " + text(level) + " doesn't bring deco " + text(facility.id()));
        int products = 0, first = 0;
        for (const Row& product : table("prod_item").rows) {
            if (product.number("deco_id") != facility.id()) continue;
            ++products;
            first += product.number("unlock_lv") == level;
        }
        if (!first) fault(facility, "makes nothing at level " + text(level) + ", which brings it");
        if (facility.number("type") == Animal && products > 1)
            fault(facility, "an animal house makes one thing, not " + text(products));
        if (facility.number("type") == Kitchen && products > 5)  // no more fit side by side
            fault(facility, "a kitchen makes up to 5 things, not " + text(products));
    }
}

// Every cell that a starting deco covers must be the player's, and no other deco's.
void Checker::checkStart() {
    std::map<std::pair<int, int>, int> covered;
    for (const Row& tile : table("start_tile").rows) {
        const Row* deco = find("deco", tile.number("deco_id"));
        int size = deco ? deco->number("size") : 0;
        for (int i = 0; i < size * size; ++i) {
            int x = tile.number("x") + i % size, y = tile.number("y") + i / size;
            std::string cell = "cell " + text(x) + ", " + text(y);
            if (!find("start_area", 1000000 + y / 5 * 5000 + x / 5 * 5))
                fault(tile, cell + " is no land of a new player");
            if (auto [other, isFree] = covered.emplace(std::pair(x, y), tile.id()); !isFree)
                fault(tile, cell + " is covered by tile " + text(other->second) + ", too");
        }
    }
    if (table("start_area").rows.size() != 10)
        fault(table("start_area"), "the rules of levels and land count ten areas from the start");
    // The tutorial's first half ends with two bottles of milk, and its second half comes with level 2.
    const Row* second = find("lv", 2);
    const Row* milk = find("prod_item", 30101);
    if (second && milk && second->number("xp") > 2 * milk->number("xp"))
        fault(*second, "two goods 30101 must be enough for level 2, where the tutorial goes on");
}
