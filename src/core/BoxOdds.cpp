#include "core/BoxOdds.h"

#include <algorithm>

#include "core/UserDataManager.h"

// orRarer[rarity]: how many of `WHOLE` decos are of this rarity or a higher one.
static constexpr int orRarer[] = {0, BoxOdds::WHOLE, 100, 10, 1, 0};

int BoxOdds::Of(int rarity, int promise) {
    int least = std::max(promise, Rarity::NORMAL);
    if (rarity < least || rarity > Rarity::ULTRA_RARE) return 0;
    return (rarity == least ? WHOLE : orRarer[rarity]) - orRarer[rarity + 1];
}

int BoxOdds::RarityOf(int drawn, int promise) {
    int rarity = Rarity::ULTRA_RARE;
    while (drawn >= orRarer[rarity]) --rarity;
    return std::max(rarity, promise);
}

List<Ref<Deco>> BoxOdds::FindDecos(int rarity) {
    List<Ref<Deco>> decos;
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindEnableDeco())
        if (std::max(deco->rarity, Rarity::NORMAL) == rarity && !deco->limited && deco->IsOriginal() &&
            deco->id != Deco::ID_HOME && deco->unlock_lv <= UserDataManager::GetLevel())
            decos.add(deco);
    return decos;
}
