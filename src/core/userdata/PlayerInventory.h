#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"

struct Warehouse;

// Items, decos, cards, icons and the warehouse. See UserDataManager.
class PlayerInventory {
public:
    static int GetItemCount(int itemId);
    static bool IsSufficientUseItemNum(int itemId, int amount);
    static bool UseItem(int itemId, int amount);  // false, and nothing is spent, when there are too few
    static void AddItem(int itemId, int amount, bool raiseHarvestQuestEvent);
    static bool IsProductionItem(int itemId);  // such items lie in the warehouse
    static int GetItemTypeCount();             // also counts kinds that are used up
    static int GetItemTotalCount();            // what lies in the warehouse
    static Map<int, int> GetItemDict();
    static void SetItemDict(const Map<int, int>& items);

    static int GetDecoCount(int decoId);  // in stock
    static void AddDeco(int decoId, int amount, bool doNotUpdateQuests = false,
                        bool beforePutAwayFarmDeco = false);
    static bool UseDeco(int stockId, int amount);
    static bool IsSufficientUseDecoNum(int stockId, int amount);
    static int GetDecoTypeCount();  // also counts kinds of which none is in stock
    static Map<int, int> GetDecoDict();
    static void SetDecoDict(const Map<int, int>& decos);
    static bool IsDecoNew(int stockId);
    static void RemoveDecoFromNewList(int stockId);
    static bool NeverHadDeco(int stockId);
    static int CountNumPlacedDecos(int decoId);  // on the farm, all variants of it

    static bool HaveCard(int id);
    static void AddCard(int id);
    static int GetCardCount();
    static int GetNewCardCount();
    static List<int> GetCards();
    static List<int> GetNewCards();
    static bool IsCardNew(int id);
    static void RemoveFromNewCardsList(int id);
    static void SetRankUpReceivedCardId(int id);
    static int GetAndConsumeRankUpReceivedCardId();
    static bool HaveProfileIcon(int id);
    static void AddProfileIcon(int id);

    static int GetWarehouseLevel();
    static void SetWarehouseLevel(int level);
    static void AddWarehouseLevel();
    static Ref<Warehouse> GetNextWarehouseLevel();
    static int GetWarehouseCapacity(bool countMovieExpand);  // true: with the places that videos gave
    static int GetWarehouseWatchVideoCount();
};
