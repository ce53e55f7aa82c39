#pragma once

#include "core/Rarity.h"
#include "core/tables/LotteryHolder.h"

// One kind of decos in the lottery and the lucky bag: of one rarity, either those that come more often for
// now (`pickup`) or all others. The server draws by these odds, and the shop tells them.
struct LotteryKind {
    static constexpr int WHOLE = 10000;

    int rarity = 0;
    bool pickup = false;

    static const List<LotteryKind>& All();  // the rarest first
    static LotteryKind Of(int drawn);       // `drawn` is from 0 to below `WHOLE`
    static bool IsAnythingLeft();           // whether there is any deco to draw
    // Draws a kind by its odds, then one of its decos, each with the same chance. It avoids the decos in
    // `drawn` as long as there are others.
    static int DrawDeco(const List<int>& drawn = {});

    int Odds() const;                                              // of `WHOLE` draws
    List<Ref<Lottery>> FindDecoLotteries(std::int64_t now) const;  // what is new comes first
};
