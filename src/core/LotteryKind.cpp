#include "core/LotteryKind.h"

#include "core/tables/DecoHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"

const List<LotteryKind>& LotteryKind::All() {
    static const List<LotteryKind> all{{Rarity::ULTRA_RARE, true},
                                       {Rarity::ULTRA_RARE, false},
                                       {Rarity::SUPER_RARE, true},
                                       {Rarity::SUPER_RARE, false}};
    return all;
}

int LotteryKind::Odds() const {
    int halfOfUltraRare = setting("lottery_ur_rate") / 2;
    if (rarity == Rarity::ULTRA_RARE) return halfOfUltraRare;
    int pickedUp = setting("lottery_sr_pickup_rate");
    return pickup ? pickedUp : WHOLE - 2 * halfOfUltraRare - pickedUp;
}

bool LotteryKind::IsAnythingLeft() {
    return bool(
        All().find([](const LotteryKind& kind) { return kind.FindDecoLotteries(0).size() > 0; }).rarity);
}

LotteryKind LotteryKind::Of(int drawn) {
    for (const LotteryKind& kind : All())
        if ((drawn -= kind.Odds()) < 0) return kind;
    throw Error("the odds of the lottery are less than a whole");
}

int LotteryKind::DrawDeco(const List<int>& drawn) {
    List<int> decos;
    auto look = [&](const LotteryKind& kind) {
        if (decos.size()) return;
        for (const Ref<Lottery>& row : kind.FindDecoLotteries(0))
            if (!drawn.has(row->deco_id)) decos.add(row->deco_id);
    };
    LotteryKind kind = Of(randomInt(0, WHOLE));
    look(kind);
    look({kind.rarity, !kind.pickup});
    for (const LotteryKind& other : All()) look(other);
    if (decos.size()) return decos[randomInt(0, decos.size())];
    if (!drawn.size()) throw Error("the lottery has no decos");
    return DrawDeco({});
}

List<Ref<Lottery>> LotteryKind::FindDecoLotteries(std::int64_t now) const {
    List<Ref<Lottery>> decos;
    for (const Ref<Lottery>& row : LotteryHolder::INSTANCE->rows)
        if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(row->deco_id);
            deco && deco->rarity == rarity && row->pickup == pickup)
            decos.add(row);
    decos.sort([now](const Ref<Lottery>& a, const Ref<Lottery>& b) {
        return a->IsNew(now) != b->IsNew(now) ? a->IsNew(now) : a->id < b->id;
    });
    return decos;
}
