#pragma once

#include "core/tables/BaseHolder.h"

// A card of the album. The table stands in the album's order: the larger hundreds of `order` first, and
// within them the smaller rest first.
struct Card {
    int id = 0;
    bool enabled = false;
    int rk = 0;
    int type = 0;  // 0: stands beside a deco's rank-up form
    int order = 0;
};

class CardHolder : public BaseHolder<CardHolder, Card> {
    void AfterLoadProcess() override;
};
