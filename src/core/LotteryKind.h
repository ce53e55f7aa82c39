#pragma once

#include "core/Rarity.h"
#include "core/tables/LotteryHolder.h"

// Decos that the lottery and the lucky bag hold: those of one rarity, either all that come more often now or
// all others. The server draws by these odds, and the shop tells them.
struct LotteryKind {
    static constexpr int WHOLE = 10000;

    int rarity = 0;
    bool pickup = false;

    static const List<LotteryKind>& All();  // the rarest first
    static LotteryKind Of(int drawn);       // `drawn` is from 0 to below `WHOLE`
    static bool IsAnythingLeft();           // to draw
    // A kind by its odds, and any of its decos alike; another than those `drawn`, as long as there are any.
    static int DrawDeco(const List<int>& drawn = {});

    int Odds() const;                                              // of `WHOLE` draws
    List<Ref<Lottery>> FindDecoLotteries(std::int64_t now) const;  // what is new comes first
};
