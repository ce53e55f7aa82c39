#pragma once

#include <map>
#include <random>
#include <vector>

#include "Table.h"

// Plays the game by the tables' numbers, as a player would who looks after everything once a minute:
// harvests, makes what the open orders ask for, delivers, turns down what takes too long, rises in level. It
// tells how long levels take and what the player earns on the way; decorations, land and presents are left
// out.
class Economy {
public:
    Economy(const Tables& theTables, unsigned seed) : tables(theTables), random(seed) { enterLevel(); }
    void play(int minutes);
    void rest(int minutes) { now += minutes; }

    int level = 1;
    int coins = 0;  // earned with orders
    int delivered = 0;
    int eventPoints = 0;                    // if there always were a production event
    std::map<int, int> reached = {{1, 0}};  // level: minutes played until then

private:
    struct Place {  // of a field, a tree, an animal or a kitchen
        int deco = 0;
        int product = 0;  // 0: idle
        double ready = 0;
    };
    struct Order {
        std::map<int, int> goods = {};
        double from = 0;
    };

    const Tables& tables;
    std::mt19937 random;
    std::vector<Place> places;
    std::vector<Order> orders;
    std::map<int, int> stock;
    double now = 0;  // minutes
    int played = 0;
    int xp = 0;

    const Row& good(int id) const { return *tables.at("prod_item").find(id); }
    void enterLevel();
    void build(int deco, int count);
    void collect(Place& place);
    void start(Place& place);
    bool canMake(const Row& product) const;
    std::map<int, int> wanted() const;  // by the open orders, with what it is made of
    Order newOrder();
    void deliver(Order& order);
    void turnDown(Order& order);
    void rise();
};
