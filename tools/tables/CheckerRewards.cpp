// Checks whatever the player gets: presents, quests, what shops hold, secret flowers.
#include "Checker.h"
#include "core/records/PresentType.h"
#include "core/records/QuestType.h"

void Checker::checkBoxes() {
    for (const char* column : {"lottery_num", "lottery_quest_num"})
        if (!table("box").has(column, 1))
            fault(table("box"),
                  std::string("one box must have ") + column + " 1, or some presents have no box");
}

void Checker::checkPresents() {
    eachPresent([this](const Row& row, int kind, int id) { checkPresent(row, kind, id); });
}

void Checker::eachPresent(const std::function<void(const Row&, int kind, int id)>& look) const {
    for (const char* shop :
         {"welcome_package", "point_trade_shop", "random_login_bonus", "recycle_shop", "start_present",
          "login_bonus_item", "picnic_reward", "festival_reward", "limited_pack_item", "limited_offer"})
        for (const Row& row : table(shop).rows)
            if (row.enabled()) look(row, row.number("present_type"), row.number("present_id_in_type"));
    for (const Row& row : table("shop_daily").rows) look(row, row.number("type"), row.number("target_id"));
    for (const Row& row : table("random_login_bonus").rows)
        if (row.number("add_present_type") > 0)
            look(row, row.number("add_present_type"), row.number("add_present_id_in_type"));
}

// In these shops, the game takes the points for a present of any kind, but hands out only these.
void Checker::checkTrades() {
    using enum PresentType;
    static const std::set<PresentType> handedOut = {JEWEL_FREE, COIN, JEWEL_PAID,   ITEM,
                                                    DECO,       CARD, PROFILE_ICON, PRESENT_BOX};
    for (const char* shop : {"point_trade_shop", "recycle_shop"})
        for (const Row& row : table(shop).rows)
            if (int kind = row.number("present_type"); !handedOut.contains(PresentType(kind)))
                fault(row, "this shop can't hand out presents of kind " + text(kind));
}

void Checker::checkPresent(const Row& row, int kind, int id) {
    using enum PresentType;
    switch (PresentType(kind)) {
        case JEWEL_FREE:
        case JEWEL_PAID:
        case COIN:
        case XP:
        case MILE:
        case RECYCLE_POINT: return;  // an amount needs no id
        case ITEM: return require(row, "present", "item", id);
        case DECO: return require(row, "present", "deco", id);
        case CARD: return require(row, "present", "card", id);
        case PROFILE_ICON: return require(row, "present", "profile_icon", id);
        case DRESS_UP: return require(row, "present", "chara_dress", id);
        case PRESENT_BOX: return require(row, "present", "box", id);
        case CHARA_TALK: return require(row, "story", "event_script", id * 1000 + 1);
        case NONE: break;
    }
    fault(row, "there is no kind of present " + text(kind));
}

void Checker::checkQuests() {
    for (const Row& quest : table("quest").rows) {
        checkQuest(quest, quest.number("type"), quest.number("required_id"));
        if (quest.number("required_num") < 1) fault(quest, "required_num must be 1 or more");
    }
}

void Checker::checkQuest(const Row& quest, int kind, int id) {
    using enum QuestType;
    switch (QuestType(kind)) {
        case ITEM_ALL:
        case ORDER_ALL:
        case DECO_GET_ALL:
        case DECO_GET_CATEGORY:
        case DECO_RANK_UP_USED_COIN:
        case COIN_GET:
        case PRESENT_OPEN:
        case DOCK_SHIP_LAUNCH:
        case DOCK_HELP:
        case REWARD_VIDEO: return;
        case ITEM_FACILITY: return require(quest, "required_id", "prod_base", id);
        case ITEM_SPECIFIC:
        case ORDER_ITEM: return require(quest, "required_id", "prod_item", id);
        case ORDER_CUSTOMER: return require(quest, "required_id", "order", id);
        case INVALID: break;
    }
    fault(quest, "there is no kind of quest " + text(kind));
}

// The game asks the platform's store for products by these names.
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

// A lucky bag mustn't cost more than its decos drawn one by one, nor an outfit more money than the jewels
// that it costs.
void Checker::checkPrices() {
    auto setting = [this](const char* key) { return findByText("setting", "key", key); };
    const Row *bag = setting("lottery_lucky_bag_jewel_cost"), *draws = setting("lottery_lucky_bag_decos"),
              *draw = setting("lottery_single_jewel_cost");
    if (bag && draws && draw && bag->number("value") > draws->number("value") * draw->number("value"))
        fault(*bag, "a lucky bag costs more than its decos one by one");

    const Row *outfit = setting("dress_purchase_product_id"), *jewels = setting("chara_dress_buy_jewel_cost"),
              *pack = find("jewel", 1);
    if (!outfit || !jewels || !pack) return;
    const Row *forMoney = findByText("local_store", "product_id", (*outfit)["value_str"].text),
              *packForMoney = findByText("local_store", "product_id", (*pack)["product_id"].text);
    for (const char* money : {"yen", "cents", "ntd"})
        if (forMoney && packForMoney &&
            forMoney->number(money) * pack->number("jewel") >
                packForMoney->number(money) * jewels->number("value"))
            fault(*forMoney, std::string("an outfit costs more ") + money + " than the jewels for it");
}

void Checker::checkSecretFlowers() {
    for (const Row& form : table("secret_flower").rows) {
        const Row* seed = find("item", form.number("seed_item_id"));
        if (form.number("grade") == 1 && (!seed || seed->number("type") != SEED))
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
