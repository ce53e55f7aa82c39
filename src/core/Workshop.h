#pragma once

#include <cstdint>

#include "core/records/ProductionData.h"

struct ProductionBase;
struct ProductionItem;

// A kitchen or an animal house at work, by the rules that game and server share. Animals work side by side,
// and all make the same; a kitchen makes one dish after another, the first slot being the one at work. What
// is finished leaves its slot for the showcase, where it waits to be collected.
//
// It is made whenever it is needed: records are replaced by logins, so nobody keeps one. Nothing here asks
// whether the player may: the game offers only what is allowed, and the server refuses the rest.
class Workshop {
public:
    // Whoever's record it is. Of a deco that makes nothing, `base` is none.
    Workshop(int decoId, const Ref<ProductionData>& its);
    // The player's own on that cell. It gets its record when it is first asked for.
    static Workshop Own(int decoId, int x, int y);

    int decoId = 0;  // the one that this is a variant of
    Ref<ProductionBase> base;
    Ref<ProductionData> record;

    bool IsKitchen() const;
    int UsedSlots() const;
    int FinishedGoods() const;
    bool HasFreeSlot() const { return UsedSlots() < record->slots.size(); }
    bool HasRoom(int more) const;  // in the showcase, with what is in the slots

    // ---- What it makes
    List<Ref<ProductionItem>> Products() const;                                // by the level that they need
    bool CanMake(const ProductionItem& item) const;                            // here, at the player's level
    std::int64_t TimeFor(const ProductionItem& item, std::int64_t now) const;  // milliseconds, if begun now
    void Feed(int slot, std::int64_t now) const;                               // animals
    void Cook(const ProductionItem& dish, std::int64_t now) const;             // as the last of the queue

    // ---- What is finished
    struct Finished {
        int itemId = 0, slot = 0;
    };
    List<Finished> Settle(std::int64_t now) const;      // moves it, and tells what it was
    void FinishSlot(int slot, std::int64_t now) const;  // at once; what waits behind it moves up
    void FinishAll() const;
    std::int64_t NextEnd() const;                   // the largest time when nothing is being made
    std::int64_t LastEnd() const;                   // 0 when nothing is
    void TakeFromShowcase(List<int> places) const;  // what lies behind them moves up
    // Into the warehouse, with the experience for it.
    void Give(const ProductionItem& item, int count) const;

    // ---- Its size
    bool HasAllSlots() const;
    int PriceOfNextSlot() const;  // coins for an animal, jewels for a kitchen
    void AddSlot() const;
    int BoughtSlots() const;

private:
    void SetAsideWhatIsUnknown() const;
};
