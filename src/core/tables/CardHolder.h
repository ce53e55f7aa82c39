#pragma once

#include "core/tables/BaseHolder.h"

// A card of the album. Rows are sorted as the album shows them: by the hundreds of `order`, the largest
// first, and then by the rest, the smallest first.
struct Card {
    int id = 0;
    bool enabled = false;
    int rk = 0;    // nothing reads it
    int type = 0;  // 0: comes with the rank-up to the deco of the same id
    int order = 0;
};

class CardHolder : public BaseHolder<CardHolder, Card> {
    void AfterLoadProcess() override;
};
