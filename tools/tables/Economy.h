#pragma once

#include <array>
#include <map>
#include <random>
#include <set>
#include <vector>

#include "Table.h"
#include "core/records/QuestType.h"

// Plays the game by the tables' numbers, as a player would who goes over the whole farm every other minute:
// harvests, makes what customers, the picnic's guests and the ship ask for, delivers, turns down what takes
// too long, opens presents, fulfils quests, sells what is too much, rises in level. It tells how long levels
// take and what the player earns on the way; what is bought with it is left out.
class Economy {
public:
    Economy(const Tables& theTables, unsigned seed);
    void play(int minutes);
    void rest(int minutes);

    int level = 1;
    int coins = 0;  // earned
    int delivered = 0;
    int eventPoints = 0;  // if there always were a production event
    struct Moment {
        int minutes = 0, coins = 0;  // played and earned until then
    };
    std::map<int, Moment> reached = {{1, {}}};  // by level

private:
    struct Place {  // of a field, a tree, an animal or a kitchen
        int deco = 0, kind = 0;
        int product = 0;  // 0: idle
        double ready = 0;
    };
    struct Order {
        std::map<int, int> goods = {};
        double from = 0;
    };
    struct Quest {
        const Row* row = nullptr;
        int progress = 0;
    };

    const Tables& tables;
    std::mt19937 random;
    std::vector<Place> places;
    std::vector<Order> orders, guests;
    std::vector<Order> crates;  // of the ship
    std::array<Quest, 3> quests;
    std::map<int, int> stock;
    std::vector<int> presents;  // on the shelf, by their kind
    int hearts = 0, boxes = 0;  // boxes that orders have brought
    double truckBack = 0, shipBack = 0;
    double now = 0, played = 0;  // minutes
    bool isLeaving = false;
    int spent = 0;  // on animals
    int xp = 0, picnicPoints = 0;

    const Row& good(int id) const { return *tables.at("prod_item").find(id); }
    int setting(const std::string& key) const;
    int below(int count) { return int(random() % unsigned(count)); }

    void enterLevel();
    void build(int deco, int count);
    void buyAnimals();
    int amountOf(const Place& place) const;  // of its product
    void collect(Place& place);
    void start(Place& place);
    static std::map<int, int> materialsOf(const Row& product);
    static bool isDish(const Row& product) { return product.number("material1_id") > 0; }
    bool hasMaterials(const Row& product) const;
    void sellSurplus();
    void rise();

    bool canMake(const Row& product) const;
    std::vector<int> whatCanBeMade() const;
    std::map<int, int> wanted() const;  // by customers and guests, with what it is made of
    Order newOrder();
    bool hand(const Order& order);  // false: something is missing
    void deliver(Order& order);
    void turnDown(Order& order);

    void addHeart();
    void sendTruck();
    void open(int box);
    int worthOnShip(int id) const;
    std::vector<Order> newCrates();
    void loadShip();

    Order newGuest();
    void servePicnic();
    void count(QuestType type, int id, int amount);  // for the quests
    void collectQuests();
};
