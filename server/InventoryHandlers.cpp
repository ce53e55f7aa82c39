// What the player holds: items, decos with their ranks, cards; the level.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/CardEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/CardHolder.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/InventoryApi.h"

namespace {

UpdatedStatus countsWithItems(const Map<int, int>& items) {
    UpdatedStatus counts;
    for (auto [id, amount] : items) counts.UpdateItem(id);
    return counts;
}

void takeItems(const Map<int, int>& items) {
    for (auto [id, amount] : items)
        Rules::demand(amount > 0 && UserDataManager::UseItem(id, amount),
                      std::to_string(amount) + " of item " + std::to_string(id) + " aren't there");
}

// Half of what a customer pays for one, rounded up.
void sellItems(const SellItemReq& request, ApiResponse&) {
    std::int64_t coins = 0;
    takeItems(request.soldItems);
    for (auto [id, amount] : request.soldItems) {
        Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(id);
        Rules::demand(bool(item), "nobody buys item " + std::to_string(id));
        coins += (item->order_coin + 1) / 2 * std::int64_t(amount);
    }
    Rules::demand(coins == request.acquiredCoin, "the sale brings " + std::to_string(coins) + " coins, not " +
                                                     std::to_string(request.acquiredCoin));
    UserDataManager::AddCoin(int(coins));
    Balance::compare(request.updatedStatus, countsWithItems(request.soldItems), "a sale");
}

// For a coupon each or, when the player can't hold more of them, for experience.
void exchangeItems(const SellSpecialItemReq& request, ApiResponse&) {
    int coupon = SettingHolder::INSTANCE->FindValueByKey("coupon_item_id");
    takeItems(request.soldItems);
    UpdatedStatus counts = countsWithItems(request.soldItems);
    for (auto [id, amount] : request.soldItems) {
        Ref<Item> item = ItemHolder::INSTANCE->FindById(id);
        Rules::demand(item && ItemHolder::INSTANCE->IsSpecialItemOutsideCoupon(id),
                      "item " + std::to_string(id) + " can't be exchanged");
        if (UserDataManager::GetItemCount(coupon) >= MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT()) {
            UserDataManager::AddExp(item->special_xp * amount);
            counts.UpdateXp();
        } else {
            UserDataManager::AddItem(coupon, amount, false);
            counts.UpdateItem(coupon);
        }
    }
    Balance::compare(request.updatedStatus, counts, "an exchange for coupons");
}

void useBoost(const UseSpecialReq& request, UseSpecialRes& answer) {
    int id = request.itemId;
    Rules::demand(id >= int(Boost::DOUBLE_CROPS) && id <= int(Boost::CHEAP_DELIVERIES),
                  "item " + std::to_string(id) + " has no effect");
    Rules::demand(!UserDataManager::IsBoosted(Boost(id)),
                  "item " + std::to_string(id) + " is at work already");
    Rules::demand(UserDataManager::IsSufficientUseItemNum(id, 1),
                  "none of item " + std::to_string(id) + " is there");
    UserDataManager::UseSpecialItem(id, 1);
    UpdatedStatus counts;
    counts.UpdateItem(id);
    Balance::compare(request.updatedStatus, counts, "using a special item");
    answer.specialItemStatus = UserDataManager::GetSpecialItemStatus().get(id);
}

Ref<DecoArrangeRank> priceOf(const Deco& deco) {
    Ref<DecoArrangeRank> price =
        DecoArrangeRankHolder::INSTANCE->FindByRankRarity(deco.arrange_rank, deco.rarity);
    Rules::demand(bool(price), "deco " + std::to_string(deco.id) + " has no price");
    return price;
}

void rankUp(const RankUpDecoReq& request, RankUpDecoRes& answer) {
    int origin = request.originalDecoId;
    Rules::demand(request.newRank == UserDataManager::GetDecoRank(origin) + 1,
                  "rank " + std::to_string(request.newRank) + " doesn't follow on the one there is");
    Ref<Deco> deco =
        DecoHolder::INSTANCE->FindById(DecoHolder::INSTANCE->FindRankDecoId(origin, request.newRank));
    Rules::demand(bool(deco),
                  "deco " + std::to_string(origin) + " has no rank " + std::to_string(request.newRank));
    Ref<DecoArrangeRank> price = priceOf(*deco);
    Rules::payCoins(price->rank_unlock_coin_num);
    Rules::payDecos(origin, price->rank_unlock_deco_num);
    UserDataManager::AddDeco(deco->id, 1);
    UserDataManager::SetDecoRank(origin, request.newRank);
    UpdatedStatus counts;
    counts.UpdateDeco(origin), counts.UpdateDeco(deco->id);
    Balance::compare(request.updatedStatus, counts, "a rank-up");
    UserDataManager::RaiseQuestEvent(QuestType::DECO_RANK_UP_USED_COIN, 0, price->rank_unlock_coin_num);

    if (!CardHolder::INSTANCE->FindById(deco->id)) return;  // cards have the ids of the decos that bring them
    answer.cardId = deco->id;
    UserDataManager::AddPresentItem(PresentType::CARD, deco->id, 1, counts, true);
}

void buyDeco(const BuyDecoReq& request, ApiResponse&) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(request.decoId);
    Rules::demand(deco && deco->IsBase() && UserDataManager::GetDecoIsRankUnlocked(deco->id),
                  "deco " + std::to_string(request.decoId) + " isn't for sale yet");
    int price = priceOf(*deco)->coin_purchase;
    Rules::payCoins(price);
    UserDataManager::AddDeco(deco->id, 1);
    UpdatedStatus counts;
    counts.UpdateDeco(deco->id);
    Balance::compare(request.updatedStatus, counts, "buying a deco");
    UserDataManager::RaiseQuestEvent(QuestType::DECO_RANK_UP_USED_COIN, 0, price);
}

void recycle(const DecoRecycleReq& request, ApiResponse&) {
    Rules::demand(!UserDataManager::IsFavoriteDeco(request.decoId), "a favourite isn't recycled");
    int points = UserDataManager::RecyclePointToCalculate(request.decoId, request.decoCount);
    UserDataManager::AddRecyclePoints(points);
    Rules::payDecos(request.decoId, request.decoCount);
    UserDataManager::AddRecycleHistory(request.decoId, request.decoCount, Rules::timeOf(request.recycledAt),
                                       points);
    UpdatedStatus counts;
    counts.UpdateRecyclePoint(), counts.UpdateDeco(request.decoId);
    Balance::compare(request.updatedStatus, counts, "recycling");
}

void levelUp(const LevelUpReq& request, LevelUpRes& answer) {
    Ref<Level> next = UserDataManager::GetNextLevel();
    Rules::demand(next && next->id == request.newLv,
                  "level " + std::to_string(request.newLv) + " isn't the next one");
    UpdatedStatus counts;
    if (next->lvup_profile_icon)
        UserDataManager::AddPresentItem(PresentType::PROFILE_ICON, next->lvup_profile_icon, 1, counts, true);
    Rules::demand(UserDataManager::GetXp() >= next->xp, std::to_string(UserDataManager::GetXp()) +
                                                            " experience is too little for level " +
                                                            std::to_string(next->id));
    UserDataManager::CheckLevelUp(false);
    int deco = next->lvup_field ? Deco::ID_HATAKE : next->lvup_deco;
    UpdatedStatus now;
    now.profileIcons = counts.profileIcons;
    if (deco) now.UpdateDeco(deco);
    Balance::compare(request.updatedStatus, now, "reaching level " + std::to_string(next->id));
    answer.welcomePackageData = GameData::INSTANCE->welcomePackageData;
}

}  // namespace

void addInventoryHandlers(Handlers& handlers) {
    handlers.on(Api::LevelUp, levelUp);

    handlers.on(Api::GetItemList, [](const GetItemListReq&, GetItemListRes& answer) {
        answer.playerItems = UserDataManager::GetItemDict();
    });
    handlers.on(Api::SellItem, sellItems);
    handlers.on(Api::SellSpecialItem, exchangeItems);
    handlers.on(Api::UseSpecial, useBoost);
    handlers.on(Api::GetSpecialItemStatusData, [](const ApiRequest&, GetSpecialItemStatusDataRes& answer) {
        answer.specialItemStatusData = GameData::INSTANCE->specialItemStatusData;
    });

    handlers.on(Api::GetDecoList, [](const GetDecoListReq&, GetDecoListRes& answer) {
        answer.newPlayerDecos = GameData::INSTANCE->decoList->newPlayerDecos;
        answer.playerDecos = GameData::INSTANCE->decoList->playerDecos;
    });
    handlers.on(Api::RemoveDecoNew, [](const RemoveDecoNewReq& request, ApiResponse&) {
        for (int id : request.decoIds) UserDataManager::RemoveDecoFromNewList(id);
    });
    handlers.on(Api::FavoriteDeco, [](const FavoriteDecoReq& request, ApiResponse&) {
        for (auto [id, isFavorite] : request.decos) {
            Rules::demand(bool(DecoHolder::INSTANCE->FindById(id)), "there is no deco " + std::to_string(id));
            UserDataManager::ChangeFavoriteState(id, isFavorite);
        }
    });
    handlers.on(Api::GetDecoRanks, [](const GetDecoRanksReq&, GetDecoRanksRes& answer) {
        answer.decoRanks = GameData::INSTANCE->decoRankData->decoRanks;
    });
    handlers.on(Api::RankUpDeco, rankUp);
    handlers.on(Api::BuyDeco, buyDeco);
    handlers.on(Api::DecoRecycle, recycle);

    handlers.on(Api::GetCardList, [](const GetCardListReq&, GetCardListRes& answer) {
        answer.ownCards = UserDataManager::GetCards();
    });
    handlers.on(Api::RemoveCardNew, [](const RemoveCardNewReq& request, ApiResponse&) {
        for (int id : request.cardIDs) UserDataManager::RemoveFromNewCardsList(id);
    });
}
