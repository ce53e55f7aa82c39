#include "Checker.h"

#include <algorithm>
#include <set>

static std::string text(int number) { return std::to_string(number); }

void Checker::checkAll() {
    for (const auto& [name, table] : tables) checkReferences(table);
    checkDecos();
    checkLevels();
    checkLand();
    checkLandCosts();
    checkGoods();
    checkFacilities();
    checkBoxes();
    checkCharacters();
    checkScenes();
    checkNotifications();
    checkSettings();
    checkPresents();
    checkTrades();
    checkQuests();
    checkStoreProducts();
    checkSecretFlowers();
    checkStart();
    checkPictures();
    checkDrawings();
    checkFamiliesOfTexts();
}

// --- References ---

void Checker::checkReferences(const Table& table) {
    for (const Column& column : table.form->columns) {
        if (column.seenTable.empty()) continue;
        for (const Row& row : table.rows) {
            if (!row.enabled()) continue;
            const Value& value = row[column.name];
            if (column.type == Column::Type::Ints)
                for (double item : value.list) checkReference(row, column, int(item));
            else
                checkReference(row, column, int(value.number));
        }
    }
}

void Checker::checkReference(const Row& row, const Column& column, int value) {
    if (value <= 0 && !column.required) return;
    if (!exists(column.seenTable, column.seenColumn, value))
        fault(row, column.name + ": there is no " + column.seenTable + " " + text(value));
}

bool Checker::exists(const std::string& tableName, const std::string& column, int value) {
    auto [values, isNew] = known.try_emplace({tableName, column});
    if (isNew)
        for (const Row& row : table(tableName).rows)
            if (row.enabled()) values->second.insert(row.number(column));
    return values->second.contains(value);
}

// The first one counts, as in the game.
const Row* Checker::find(const std::string& tableName, int id) {
    auto [rows, isNew] = byId.try_emplace(tableName);
    if (isNew)
        for (const Row& row : table(tableName).rows) rows->second.emplace(row.id(), &row);
    auto row = rows->second.find(id);
    return row == rows->second.end() ? nullptr : row->second;
}

void Checker::require(const Row& row, const std::string& what, const std::string& tableName, int id) {
    if (!exists(tableName, "id", id)) fault(row, what + ": there is no " + tableName + " " + text(id));
}

void Checker::checkNoGaps(const std::string& tableName) {
    const Table& counted = table(tableName);
    for (int id = 1; id <= int(counted.rows.size()); ++id)
        if (!exists(tableName, "id", id))
            fault(counted, tableName + " must count from 1 without a gap, " + text(id) + " is missing");
}

// --- Decos ---

void Checker::checkDecos() {
    const Table& decos = table("deco");
    for (int needed : {1010100, 1030100, 1040200, 2000100, 4200300})
        if (!find("deco", needed)) fault(decos, "the game needs deco " + text(needed));
    // Old ids that the game reads as others.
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

// A family is unlocked together and covers the same cells.
void Checker::checkDecoFamily(const Row& deco, const std::string& link) {
    const Row* head = find("deco", deco.number(link));
    if (!head || deco.number(link) == 0) return;
    for (const char* column : {"unlock_lv", "size", "type"})
        if (head->number(column) != deco.number(column))
            fault(deco, std::string(column) + " differs from that of " + link + " " + text(head->id()));
}

// --- Levels and land ---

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
    const Table& land = table("expansion");
    for (const Row& area : land.rows) {
        int x = (area.id() - 1000000) % 1000, y = (area.id() - 1000000) / 1000;
        if (area.id() < 1000000 || x % 5 || y % 5 || x >= 150 || y >= 100)
            fault(area, "the id " + text(area.id()) + " is no area of 5 x 5 cells on the grid");
    }
    for (int y = 0; y < 100; y += 5) {
        // The game finds the last cell that can be used in each row of areas.
        if (std::none_of(land.rows.begin(), land.rows.end(), [y](const Row& area) {
                return (area.id() - 1000000) / 1000 == y && !area.number("cant_unlock");
            }))
            fault(land, "no area of row " + text(y) + " can be bought");
        for (int x = 100; x < 150; x += 5)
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

// --- Goods ---

void Checker::checkGoods() {
    constexpr int longest = 2147483;  // seconds; the game counts milliseconds in 32 bits
    for (const Row& product : table("prod_item").rows) {
        const Row* item = find("item", product.id());
        if (item && item->number("type") != 1)
            fault(product, "item " + text(item->id()) + " is no goods (type 1)");
        if (product.number("time") < 1 || product.number("time") > longest)
            fault(product, "time must be 1 to " + text(longest) + " seconds");
        checkRecipe(product);
        checkProducer(product);
    }
    checkTrees();
    for (const Row& item : table("item").rows)
        if (item.enabled() && item.number("type") == 1 && !find("prod_item", item.id()))
            fault(item, "nobody makes item " + text(item.id()) + ": it needs a row in prod_item");
}

// Each look of a fruit tree bears fruit of its own: without any, nothing can be picked there.
void Checker::checkTrees() {
    constexpr int tree = 2;
    for (const Row& deco : table("deco").rows) {
        int base = deco.number("arrange_base_deco_id");
        const Row* producer = find("prod_base", base > 0 ? base : deco.id());
        if (deco.enabled() && producer && producer->number("type") == tree &&
            !exists("prod_item", "deco_id", deco.id()))
            fault(deco, "tree " + text(deco.id()) + " bears nothing: it needs a row in prod_item");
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

// Each facility comes to the player by itself, at its level, and has something to do then.
void Checker::checkFacilities() {
    constexpr int tree = 2, husbandry = 3;
    for (const Row& facility : table("prod_base").rows) {
        const Row* deco = find("deco", facility.id());
        bool isOtherLook = deco && deco->number("arrange_base_deco_id") > 0;  // comes with the first one
        if (!deco || isOtherLook || facility.number("type") < tree) continue;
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
        if (facility.number("type") == husbandry && products > 1)
            fault(facility, "an animal house makes one thing, not " + text(products));
    }
}

void Checker::checkBoxes() {
    for (const char* column : {"lottery_num", "lottery_quest_num"})
        if (!table("box").has(column, 1))
            fault(table("box"),
                  std::string("one box must have ") + column + " 1, or some presents have no box");
}

// --- Characters and stories ---

void Checker::checkCharacters() {
    checkNoGaps("chara");
    if (table("chara").rows.size() < 4) fault(table("chara"), "the game needs the characters 1 to 4");
    for (const Row& link : table("chara_link_type").rows)
        if (link.id() <= 4 && link["link_chara_ids"].list != std::vector<double>{double(link.id())})
            fault(link, "the links 1 to 4 belong to the characters 1 to 4 alone");
}

void Checker::checkScenes() {
    if (!table("event_script").has("event_group_id", 1))
        fault(table("event_script"), "group 1, the tutorial, is missing");
    for (const Row& step : table("event_script").rows) {
        int what = step.number("specified_id");
        auto need = [&](const std::string& tableName, const std::string& column) {
            if (!exists(tableName, column, what))
                fault(step, "specified_id: there is no " + tableName + " " + text(what));
        };
        switch (step.number("action_type")) {
            case 101:
            case 199: need("chara", "id"); break;
            case 201: need("chara_talk", "chara_talk_group_id"); break;
            case 202: need("narration", "narraion_group_id"); break;
            case 203: need("user_help", "user_help_group_id"); break;
            case 251:
                requireText(step, "event_ok_popup_title_" + text(what));
                requireText(step, "event_ok_popup_body_" + text(what));
                break;
            default: break;
        }
    }
    checkEnds();
}

// Nothing but its last step lets go of a scene: without it, the game would wait for ever.
void Checker::checkEnds() {
    constexpr int end = 10000;
    std::map<int, const Row*> last;  // by group
    for (const Row& step : table("event_script").rows) {
        const Row*& latest = last[step.number("event_group_id")];
        if (!latest || latest->id() < step.id()) latest = &step;
    }
    for (auto [group, step] : last)
        if (step->number("action_type") != end) fault(*step, "scene " + text(group) + " has no end (10000)");
}

void Checker::checkNotifications() {
    const Table& notifications = table("random_notification");
    std::set<int> without, all;
    for (const Row& row : notifications.rows) {
        all.insert(row.number("type"));
        if (!row.number("requires_hazmo")) without.insert(row.number("type"));
        std::string key =
            "local_notification_text_" + text(row.number("type")) + "_" + text(row.number("variation"));
        if (!texts.contains(key)) fault(row, "there is no text " + key);
    }
    for (int type : all)
        if (!without.contains(type))
            fault(notifications, "type " + text(type) + " has no text that works without Hazelmote");
}

// --- Settings, presents, quests ---

void Checker::checkSettings() {
    const Table& settings = table("setting");
    std::map<std::string, const Row*> byKey;
    for (const Row& row : settings.rows)
        if (!byKey.emplace(row["key"].text, &row).second)
            fault(row, "there are two rows for " + row["key"].text);
    for (const Column& needed : settings.form->keys) {
        auto found = byKey.find(needed.name);
        if (found == byKey.end()) {
            fault(settings, "the game needs the setting " + needed.name);
            continue;
        }
        if (needed.seenTable.empty()) continue;
        const Row& row = *found->second;
        if (needed.type == Column::Type::Int) checkReference(row, needed, row.number("value"));
        for (double id : row["value_x"].list) checkReference(row, needed, int(id));
    }
}

void Checker::checkPresents() {
    for (const char* shop :
         {"welcome_package", "point_trade_shop", "random_login_bonus", "recycle_shop", "start_present",
          "login_bonus_item", "picnic_reward", "limited_pack_item", "limited_offer"})
        for (const Row& row : table(shop).rows)
            if (row.enabled())
                checkPresent(row, row.number("present_type"), row.number("present_id_in_type"));
    for (const Row& row : table("shop_daily").rows)
        checkPresent(row, row.number("type"), row.number("target_id"));
    for (const Row& row : table("random_login_bonus").rows)
        if (row.number("add_present_type") > 0)
            checkPresent(row, row.number("add_present_type"), row.number("add_present_id_in_type"));
}

// The trade shops take the points for anything, but hand out only these.
void Checker::checkTrades() {
    static const std::set<int> handedOut = {101, 102, 104, 201, 202, 203, 204, 301};
    for (const char* shop : {"point_trade_shop", "recycle_shop"})
        for (const Row& row : table(shop).rows)
            if (!handedOut.contains(row.number("present_type")))
                fault(row, "this shop can't hand out presents of kind " + text(row.number("present_type")));
}

void Checker::checkPresent(const Row& row, int type, int id) {
    static const std::set<int> amounts = {101, 102, 103, 104, 105, 106};  // jewels, coins, experience, points
    static const std::map<int, std::string> things = {{201, "item"},        {202, "deco"},
                                                      {203, "card"},        {204, "profile_icon"},
                                                      {205, "chara_dress"}, {301, "box"}};
    static const int STORY = 401;
    if (amounts.contains(type)) return;
    if (type == STORY) return require(row, "story", "event_script", id * 1000 + 1);
    if (auto thing = things.find(type); thing != things.end())
        require(row, "present", thing->second, id);
    else
        fault(row, "there is no kind of present " + text(type));
}

void Checker::checkQuests() {
    static const std::map<int, std::string> objects = {
        {2, "prod_base"}, {3, "prod_item"}, {12, "prod_item"}, {13, "order"}};
    static const std::set<int> plain = {1, 11, 21, 22, 23, 31, 32, 100, 101, 999};
    for (const Row& quest : table("quest").rows) {
        int type = quest.number("type");
        if (auto object = objects.find(type); object != objects.end())
            require(quest, "required_id", object->second, quest.number("required_id"));
        else if (!plain.contains(type))
            fault(quest, "there is no kind of quest " + text(type));
        if (quest.number("required_num") < 1) fault(quest, "required_num must be 1 or more");
    }
}

// The game hands these names to the platform's store.
void Checker::checkStoreProducts() {
    for (const char* shop : {"jewel", "limited_iap", "welcome_package", "subscription_course"})
        for (const Row& row : table(shop).rows)
            if (row["product_id"].text.empty()) fault(row, "product_id is empty");
    std::set<std::string> products;
    for (const Row& product : table("limited_iap").rows) products.insert(product["product_id"].text);
    for (const Row& pack : table("limited_pack").rows)
        if (!products.contains(pack["product_id"].text))
            fault(pack, "limited_iap has no product " + pack["product_id"].text);
}

void Checker::checkSecretFlowers() {
    for (const Row& form : table("secret_flower").rows) {
        const Row* seed = find("item", form.number("seed_item_id"));
        if (form.number("grade") == 1 && (!seed || seed->number("type") != 5))
            fault(form, "a seed form needs a seed item (type 5)");
        if (form.number("is_final_form") && form.number("deco_id") <= 0)
            fault(form, "a final form needs the deco that it yields");
    }
    for (const Row& node : table("secret_flower_growth").rows) {
        const Row* form = find("secret_flower", node.number("secret_flower_id"));
        if (form && (form->number("is_final_form") != 0) != node["next_candidates"].list.empty())
            fault(node, "a node grows on unless its flower is a final form");
    }
}

// --- The first farm ---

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

// --- Pictures and texts ---

void Checker::checkPictures() {
    for (const auto& [name, shown] : tables) {
        if (!shown.form->pictures) continue;
        const Yaml* icons = pictures.find(name);
        for (const Row& row : shown.rows)
            if (row.enabled() && (!icons || !icons->find(text(row.id()))))
                fault(row, name + " " + text(row.id()) + " has no picture in pictures.yaml");
    }
    for (const Row& deco : table("deco").rows)
        if (deco.enabled() && !find("deco_looks", deco.id()))
            fault(deco, "deco " + text(deco.id()) + " has no row in deco_looks");
}

// Pictures that the game names by a row: without one, a field stays empty and a page white.
void Checker::checkDrawings() {
    constexpr int field = 1010100;
    for (const Row& product : table("prod_item").rows)
        for (int age = 1; age <= 3 && product.number("deco_id") == field; ++age)
            requireDrawing(product, "crop_" + text(product.id()) + "_" + text(age));
    for (const Row& line : table("chara_talk").rows)
        if (int scene = line.number("chara_talk_scene_image"); scene && line.number("order") == 1)
            requireDrawing(line, "story_" + text(scene));
    for (const Row& page : table("user_help").rows)
        if (int image = page.number("help_image")) requireDrawing(page, "user_help_image_" + text(image));
}

void Checker::requireDrawing(const Row& row, const std::string& name) {
    if (!drawings.contains(name)) fault(row, "content/pictures has no " + name);
}

void Checker::requireText(const Row& row, const std::string& key) {
    if (!texts.contains(key)) fault(row, "there is no text " + key);
}

// Texts whose keys the game makes from ids, where no column of the row holds them.
void Checker::checkFamiliesOfTexts() {
    for (const Row& step : table("event_script").rows)
        if (step.number("action_type") == 201 || step.number("action_type") == 202)
            requireText(step, "chara_talk_title_" + text(step.number("event_group_id")));
    for (const Row& help : table("user_help").rows)
        requireText(help, "user_help_title_" + text(help.number("user_help_group_id")));
    for (const Row& item : table("item").rows)
        if (item.enabled() && item.number("type") != 1) requireText(item, "item_guide_" + text(item.id()));
    for (const Row& quest : table("quest").rows)
        requireText(quest, "quest_achieve_" + text(quest.number("type")));
    for (const Row& present : table("welcome_package").rows) {
        int package = present.number("package_id");
        requireText(present, "popup_welcome_pack_header_" + text(package));
        requireText(present, "menu_shop_welcome_pack_button_title_" +
                                 (package < 10 ? "0" + text(package) : text(package)));
    }
}
