#pragma once

#include <cstdint>

#include "core/records/ProductionData.h"

struct Deco;
struct ProductionBase;

// A husbandry or kitchen at work. Finished goods leave their slots for the showcase when their time has come,
// as on the player's screen; the server does it when it is asked about the workshop.
class Workshop {
public:
    // What stands at the cell, as it was at that time. Refuses a cell without a finished facility of that
    // kind.
    static Workshop husbandry(int x, int y, std::int64_t at);
    static Workshop kitchen(int x, int y, std::int64_t at);

    int usedSlots() const;
    int finishedGoods() const;
    bool hasRoom(int more) const;            // in the showcase, with what is in the slots
    void takeFromShowcase(int place) const;  // the goods behind it move up
    void settle(std::int64_t now) const;     // moves what is finished

    int decoId = 0;  // the one that this is a variant of
    Ref<ProductionBase> base;
    Ref<ProductionData> record;

private:
    static Workshop at(int x, int y, bool isKitchen);
    void closeGaps() const;
    bool isKitchen = false;
};
