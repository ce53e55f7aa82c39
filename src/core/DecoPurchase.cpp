#include "core/DecoPurchase.h"

#include <algorithm>

#include "core/CountDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"

DecoPurchase DecoPurchase::Of(int decoId) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(decoId);
    if (!deco || !deco->IsBase()) return {};
    int next = UserDataManager::GetDecoRank(deco->origin_deco_id) + 1;
    Ref<DecoArrangeRank> price =
        DecoArrangeRankHolder::INSTANCE->FindByRankRarity(deco->arrange_rank, deco->rarity);
    if (!price || deco->arrange_rank > next) return {};
    bool isRankUp = deco->arrange_rank == next;
    return {.deco = deco,
            .isRankUp = isRankUp,
            .originId = deco->origin_deco_id,
            .copies = isRankUp ? price->rank_unlock_deco_num : 0,
            .coins = isRankUp ? price->rank_unlock_coin_num : price->coin_purchase};
}

int DecoPurchase::MissingCopies() const {
    int held = std::min(CountDirectory::GetDecoCount(originId), CountDirectory::GetUIDecoCount(originId));
    return std::max(copies - held, 0);
}

Ref<UpdatedStatus> DecoPurchase::Buy() const {
    UserDataManager::UseCoin(coins);
    if (copies) UserDataManager::UseDeco(originId, copies);
    UserDataManager::AddDeco(deco->id, 1);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (copies) status->UpdateDeco(originId);
    status->UpdateDeco(deco->id);
    return status;
}
