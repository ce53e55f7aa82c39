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

int LotteryKind::DrawDeco() {
    LotteryKind kind = Of(randomInt(0, WHOLE));
    List<Ref<Lottery>> decos = kind.FindDecoLotteries(0);
    if (!decos.size()) decos = LotteryKind{kind.rarity, !kind.pickup}.FindDecoLotteries(0);
    for (const LotteryKind& other : All())
        if (!decos.size()) decos = other.FindDecoLotteries(0);
    if (!decos.size()) throw Error("the lottery has no decos");
    return decos[randomInt(0, decos.size())]->deco_id;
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
