#pragma once

#include <string>

#include "core/records/InboxEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Map.h"

// Where new players begin on a server for tests and robots: with more than the tables give them. A file lists
// it:
//   {"level": 12, "coins": 5000, "jewels": 100, "items": {"10101": 20}, "decos": {"1030200": 1},
//    "dresses": [101], "warehouseLevel": 5, "stories": [3], "tiles": [{"decoId": 1040100, "x": 60, "y": 60}],
//    "land": [1050075], "ships": 1, "presents": 4, "quests": {"131": 4}, "questPoints": 9, "cards": [4],
//    "dailyShop": [1, 4], "welcomePacks": [1], "dailyBonuses": true, "grownFlowers": [101], "picnic": 30,
//    "flowerbeds": [{"flowerGrowthID": 105}]}
struct Beginning {
    bool tutorial = false;  // it still comes
    int level = 2;          // with all that the levels up to it give, and their stories told
    int xp = 0;             // of what the next one takes
    int coins = 0, jewels = 0, points = 0, recyclePoints = 0, warehouseLevel = 0;
    Map<int, int> items, decos;
    List<int> dresses;
    Map<int, int> rentals;      // dresses, and for how many more minutes they are rented
    bool dressPresent = false;  // this month's waits to be taken
    List<int> cards;            // not looked at yet
    int presents = 0;           // that orders have brought already
    Map<int, int> quests;       // by their ids, how far they are
    int questPoints = 0;        // in the first box
    List<int> stories;          // told already
    List<Ref<TileData>> tiles;  // on the farm, finished
    List<int> land;             // areas that were bought, by their ids
    List<int> dailyShop;        // its goods today, by their ids
    List<int> welcomePacks;     // on offer, and introduced
    int picnic = -1;            // one begins now, with so many points; -1: as on the calendar
    int ships = 0;              // at the dock, which is open then
    List<Ref<Inbox>> inbox;     // presents that wait there; their ids come by themselves
    bool dailyBonuses = false;  // today's still come: the calendar's present and the lucky draw

    List<Ref<SecretGarden>> flowerbeds;  // of the secret garden; what grows there is due at once
    List<int> grownFlowers;              // in its picture book

    void give() const;               // to GameData::INSTANCE
    static inline std::string file;  // empty: as the tables say
    static Beginning fromFile();

private:
    void giveThings() const;
    void giveDresses() const;
    void growFlowers() const;
};
