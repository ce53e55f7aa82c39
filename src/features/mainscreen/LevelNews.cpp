#include "features/mainscreen/LevelNews.h"

#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LotteryHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SecretFlowerHolder.h"

static bool isGrownInSecret(int decoId) {
    return bool(SecretFlowerHolder::INSTANCE->rows.find(
        [decoId](const Ref<SecretFlower>& flower) { return flower->deco_id == decoId; }));
}
// Ranks are kept for decos of the lowest rank only, and are 1 until the player raises them.
static bool isOpenedByLevel(int decoId) {
    int stock = UserDataManager::GetDecoStockId(decoId);
    return UserDataManager::GetDecoRank(stock) == 1 && !LotteryHolder::INSTANCE->FindByDecoId(stock) &&
           !isGrownInSecret(stock);
}

LevelNews::LevelNews(int level) {
    for (const Ref<ProductionItem>& crop : ProductionItemHolder::INSTANCE->FindByDecoId(Deco::ID_HATAKE))
        if (crop->unlock_lv == level) crops.add(crop->id);
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindEnableDeco())
        if (deco->unlock_lv == level && isOpenedByLevel(deco->id)) decos.add(deco->id);
}
