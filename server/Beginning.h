#pragma once

#include <string>

#include "core/records/InboxEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Map.h"

// What a new player begins with, beyond what the tables give everybody. Neighbours are made with one. On a
// server for tests and robots, every new player begins as a JSON file says:
//   {"level": 12, "coins": 5000, "jewels": 100, "items": {"10101": 20}, "decos": {"1030200": 1},
//    "dresses": [101], "warehouseLevel": 5, "stories": [3], "tiles": [{"decoId": 1040100, "x": 60, "y": 60}],
//    "land": [1050075], "ships": 1, "presents": 4, "quests": {"131": 4}, "questPoints": 9, "cards": [4],
//    "dailyShop": [1, 4], "welcomePacks": [1], "dailyBonuses": true, "grownFlowers": [101], "picnic": 30,
//    "flowerbeds": [{"flowerGrowthID": 105}]}
struct Beginning {
    bool tutorial = false;  // still to be played; of the other fields, only dailyBonuses counts then
    int level = 2;          // with all that the levels up to it give, and their stories told
    int xp = 0;             // towards the next level
    int coins = 0, jewels = 0, points = 0, recyclePoints = 0, warehouseLevel = 0;  // `points` are clovers
    Map<int, int> items, decos;
    List<int> dresses;
    Map<int, int> rentals;      // minutes left, by dress
    bool dressPresent = false;  // this month's dress present can still be taken
    List<int> cards;            // not looked at yet
    int presents = 0;           // how many present boxes the orders have brought so far
    Map<int, int> quests;       // progress, by quest id
    int questPoints = 0;        // towards the first box from quests
    List<int> stories;          // told already
    List<Ref<TileData>> tiles;  // on the farm, finished
    List<int> land;             // areas that were bought, by their ids
    List<int> dailyShop;        // its goods today, by their ids
    List<int> welcomePacks;     // ids of those on offer, already announced
    int picnic = -1;            // its points, if one is to begin now; -1: as on the calendar
    int ships = 0;              // how many; with any, the dock is open
    List<Ref<Inbox>> inbox;     // presents in it; they get their ids by themselves
    bool dailyBonuses = false;  // today's still come: the calendar's present and the lucky draw

    List<Ref<SecretGarden>> flowerbeds;  // of the secret garden; their flowers can grow on at once
    List<int> grownFlowers;              // those in the secret garden's picture book

    void give() const;               // to GameData::INSTANCE
    static inline std::string file;  // path; empty: players begin as the tables say
    static Beginning fromFile();

private:
    void giveThings() const;
    void giveDresses() const;
    void growFlowers() const;
};
