#pragma once

#include <cstdint>

#include "core/records/ProductionData.h"

struct ProductionBase;
struct ProductionItem;

// A kitchen or an animal house at work, by the rules that game and server share. Animals work side by side,
// and all make the same; a kitchen makes one dish after another, the first slot being the one at work. What
// is finished leaves its slot for the showcase, where it waits to be collected.
//
// Create a Workshop whenever you need it, and don't keep it: logins replace the records. It doesn't check
// whether the player may do something: the game offers only what is allowed, and the server refuses the rest.
class Workshop {
public:
    // For the record of any player. `base` is none if the deco doesn't produce anything.
    Workshop(int decoId, const Ref<ProductionData>& its);
    // The player's own one on that cell. Its record is created if there is none.
    static Workshop Own(int decoId, int x, int y);

    int decoId = 0;  // of a variant, the deco that it varies
    Ref<ProductionBase> base;
    Ref<ProductionData> record;

    bool IsKitchen() const;
    int UsedSlots() const;
    int FinishedGoods() const;
    bool HasFreeSlot() const { return UsedSlots() < record->slots.size(); }
    bool HasRoom(int more) const;  // whether the showcase can take so many more, besides what is in the slots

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
    List<Finished> Settle(std::int64_t now) const;      // moves it to the showcase, and returns it
    void FinishSlot(int slot, std::int64_t now) const;  // ends it now; a kitchen's next dishes end earlier
    void FinishAll() const;
    std::int64_t NextEnd() const;                   // the largest number when nothing is being made
    std::int64_t LastEnd() const;                   // 0 when nothing is
    void TakeFromShowcase(List<int> places) const;  // what lies behind these places moves up
    // Puts goods into the warehouse and gives the experience for them.
    void Give(const ProductionItem& item, int count) const;

    // ---- Its size
    bool HasAllSlots() const;
    int PriceOfNextSlot() const;  // coins for an animal, jewels for a kitchen
    void AddSlot() const;
    int BoughtSlots() const;  // of a kitchen

private:
    void SetAsideWhatIsUnknown() const;
};
