#pragma once

#include <array>
#include <deque>
#include <map>
#include <random>
#include <vector>

#include "Table.h"
#include "core/records/PresentType.h"
#include "core/records/QuestType.h"

// Simulates a player with the numbers of the tables, to tell how long levels take, what is earned on the
// way, and how much of it stays unspent. The player goes over the whole farm every other minute: harvests,
// makes what customers, the picnic's guests and the ships ask for, delivers, turns down what takes too long,
// opens presents, fulfils quests, sells what is too much, rises in level, and buys land, animals, ships and
// what the shop has for coins, as far as the coins allow.
class Economy {
public:
    Economy(const Tables& theTables, unsigned seed);
    void play(int minutes);
    void rest(int minutes);
    void spendDay();  // four visits of ten minutes

    int level = 1;
    int coins = 0;          // earned
    int purse = 0;          // coins that aren't spent yet
    double income() const;  // coins earned a day, over the last week
    int delivered = 0;
    int eventPoints = 0;  // if there always were a festival
    int land = 0;         // areas
    int capacity = 0;     // of the warehouse
    struct Moment {
        int minutes = 0, coins = 0;  // played and earned until then
    };
    std::map<int, Moment> reached = {{1, {}}};  // by level

private:
    struct Good {
        int id = 0, maker = 0, level = 0, seconds = 0, cost = 0;
        int xp = 0, eventPoints = 0;     // for making it
        int orderXp = 0, orderCoin = 0;  // for delivering it
        std::map<int, int> materials = {};

        explicit Good(const Row& row);
        bool isDish() const { return !materials.empty(); }
    };
    struct Batch {
        int product = 0;
        double ready = 0;
    };
    struct Place {  // a field, a tree, an animal or a kitchen
        int deco = 0, kind = 0;
        double open = 0;  // when it is finished and can be used
        std::deque<Batch> work = {};
    };
    struct Order {
        std::map<int, int> goods = {};
        double from = 0;  // when it can first be delivered
    };
    struct Ship {
        double back = 0;  // when it returns
        std::vector<Order> crates = {};
        bool hasSailed = false;
    };
    struct Quest {
        const Row* row = nullptr;
        int progress = 0;
    };

    static constexpr int DAY = 24 * 60, WEEK = 7;  // minutes, days

    const Tables& tables;
    std::map<std::string, int> settings;
    std::map<int, Good> goods;
    int fruits = 0;  // how many a tree bears at a time
    std::mt19937 random;
    std::vector<Place> places;
    std::vector<Order> orders, guests;
    std::vector<Ship> ships;
    std::array<Quest, 3> quests;
    std::map<int, int> stock, tools;  // goods and all other items, by id
    std::vector<int> presents;        // on the shelf: ids of the table box
    int hearts = 0, boxes = 0;        // boxes that orders have brought
    double truckBack = 0;
    double now = 0, played = 0;  // the time, and how much of it was played; in minutes
    bool isLeaving = false;
    const Row *thisLevel = nullptr, *nextLevel = nullptr;  // the last has no next
    int xp = 0, picnicPoints = 0;
    int warehouse = 0;               // its level
    int today = -1;                  // days since the beginning
    std::vector<const Row*> offers;  // in the shop today
    std::vector<int> earned;         // coins earned up to the end of each day

    int setting(const std::string& key) const { return settings.at(key); }
    int randomBelow(int count) { return int(random() % unsigned(count)); }

    void enterLevel();
    void build(int deco, int count);
    int amountOf(const Place& place) const;  // pieces made there at a time
    void collect(Place& place);
    struct Needs {
        std::map<int, int> asked;  // by customers, guests and ships; ingredients included
        std::map<int, int> held;   // in store and being made
    };
    Needs needs() const;
    void startWork();
    bool startNext(Place& place, Needs& needs);
    static bool makes(const Place& place, const Good& product);
    bool hasMaterials(const Good& product) const;
    void sellSurplus();
    void rise();

    bool canMake(const Good& product) const;
    std::vector<int> whatCanBeMade() const;
    Order newOrder();
    bool hand(const Order& order);  // false: something is missing
    void deliver(Order& order);
    void turnDown(Order& order);

    void addHeart();
    void sendTruck();
    void open(int box);
    int worthOnShip(int id) const { return goods.at(id).orderXp + goods.at(id).orderCoin; }
    std::vector<Order> newCrates();
    void load(Ship& ship);

    Order newGuest();
    void servePicnic();
    void count(QuestType type, int id, int amount);  // for the quests
    void collectQuests();

    int& pickaxes() { return tools[setting("farm_expansion_item_id")]; }
    int& hammers() { return tools[setting("warehouse_expansion_item_id")]; }
    void beginDay();
    void takeLuckyDraw();
    void fillShop();
    // Gives the player the present that stands in these columns.
    void givePresent(const Row& row, const char* type, const char* id, const char* amount);
    void earn(int amount);
    bool pay(int price);  // false: too few coins
    void spend();
    void buyAnimals();
    void buyShips();
    void buyLand();
    void enlargeWarehouse();
    void buyInShop();
};
