// What the player holds: items and the room for them, decos with their ranks, cards; the level.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "WelcomePacks.h"
#include "core/CommonUtil.h"
#include "core/DecoPurchase.h"
#include "core/ExpandWarehouseByVideoUtil.h"
#include "core/ItemSale.h"
#include "core/LevelRise.h"
#include "core/Recycling.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/DecoEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/CardHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/ProductionApi.h"

namespace {

void demandItems(int id, int amount) {
    Rules::demand(amount > 0 && UserDataManager::IsSufficientUseItemNum(id, amount),
                  std::to_string(amount) + " of item " + std::to_string(id) + " aren't there");
}

void sellItems(const SellItemReq& request, ApiResponse&) {
    std::int64_t coins = 0;
    UpdatedStatus counts;
    for (auto [id, amount] : request.soldItems) {
        demandItems(id, amount);
        ItemSale sale = ItemSale::Of(id);
        Rules::demand(sale.IsForCoins(), "nobody buys item " + std::to_string(id));
        coins += sale.Price(amount);
        sale.Sell(amount);
        counts.UpdateItem(id);
    }
    Rules::demand(coins == request.acquiredCoin, "the sale brings " + std::to_string(coins) + " coins, not " +
                                                     std::to_string(request.acquiredCoin));
    Balance::compare(request.updatedStatus, counts, "a sale");
}

void exchangeItems(const SellSpecialItemReq& request, ApiResponse&) {
    UpdatedStatus counts;
    for (auto [id, amount] : request.soldItems) {
        demandItems(id, amount);
        ItemSale sale = ItemSale::Of(id);
        Rules::demand(sale && !sale.IsForCoins() && amount <= sale.Most(),
                      std::to_string(amount) + " of item " + std::to_string(id) + " can't be exchanged");
        sale.Sell(amount);
        counts.UpdateItem(id);
        if (sale.payment == PresentType::ITEM) counts.UpdateItem(ItemSale::CouponId());
    }
    Balance::compare(request.updatedStatus, counts, "an exchange for coupons");
}

void useBoost(const UseSpecialReq& request, UseSpecialRes& answer) {
    int id = request.itemId;
    Rules::demand(id >= int(Boost::DOUBLE_CROPS) && id <= int(Boost::CHEAP_DELIVERIES),
                  "item " + std::to_string(id) + " has no effect");
    Rules::demand(!UserDataManager::IsBoosted(Boost(id), CommonUtil::DeviceTime() + Rules::LEEWAY),
                  "item " + std::to_string(id) + " is at work already");
    Rules::demand(UserDataManager::IsSufficientUseItemNum(id, 1),
                  "none of item " + std::to_string(id) + " is there");
    UserDataManager::UseSpecialItem(id, 1);
    UpdatedStatus counts;
    counts.UpdateItem(id);
    Balance::compare(request.updatedStatus, counts, "using a special item");
    answer.specialItemStatus = UserDataManager::GetSpecialItemStatus().get(id);
}

void enlargeWarehouse(const ExpandWarehouseReq& request, ApiResponse&) {
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    Rules::demand(bool(next), "the warehouse can't grow further");
    int hammer = setting("warehouse_expansion_item_id");
    Rules::payItems(hammer, next->required_item_num);
    UserDataManager::AddWarehouseLevel();
    UpdatedStatus counts;
    counts.UpdateItem(hammer);
    Balance::compare(request.updatedStatus, counts, "enlarging the warehouse");
}

// Each video brings one more place.
void enlargeWarehouseByVideo(const WarehouseExpandByMovieReq& request, WarehouseExpandByMovieRes& answer) {
    std::int64_t at = Rules::timeOf(request.watchTime);
    Rules::demand(ExpandWarehouseByVideoUtil::CanExpandWarehouseIfVideoWasShown(at),
                  "no video can enlarge the warehouse now");
    WarehouseMovieData& videos = *GameData::INSTANCE->warehouseMovieData;
    answer.watchCount = ++videos.watchCount;
    answer.lastWatchTime = videos.lastWatchTime = at;
}

// Like the game, buys missing coins for jewels first.
void buyRank(const DecoPurchase& purchase, const std::string& digest) {
    Rules::buyMissingCoins(purchase.coins);
    Rules::demand(!purchase.MissingCopies(), std::to_string(purchase.copies) + " of deco " +
                                                 std::to_string(purchase.originId) + " aren't in stock");
    Balance::compare(digest, *purchase.Buy(), "buying a deco of a higher rank");
    UserDataManager::RaiseQuestEvent(QuestType::DECO_RANK_UP_USED_COIN, 0, purchase.coins);
}

void rankUp(const RankUpDecoReq& request, RankUpDecoRes& answer) {
    int origin = request.originalDecoId, rank = request.newRank;
    DecoPurchase purchase = DecoPurchase::Of(DecoHolder::INSTANCE->FindRankDecoId(origin, rank));
    Rules::demand(purchase.isRankUp, "rank " + std::to_string(rank) + " of deco " + std::to_string(origin) +
                                         " isn't the next one");
    buyRank(purchase, request.updatedStatus);
    UserDataManager::SetDecoRank(origin, rank);

    int card = purchase.deco->id;  // cards have the ids of the decos that bring them
    if (!CardHolder::INSTANCE->FindById(card)) return;
    answer.cardId = card;
    UpdatedStatus counts;
    UserDataManager::AddPresentItem(PresentType::CARD, card, 1, counts, true);
}

void buyDeco(const BuyDecoReq& request, ApiResponse&) {
    DecoPurchase purchase = DecoPurchase::Of(request.decoId);
    Rules::demand(purchase && !purchase.isRankUp,
                  "deco " + std::to_string(request.decoId) + " isn't for sale yet");
    buyRank(purchase, request.updatedStatus);
}

void recycle(const DecoRecycleReq& request, ApiResponse&) {
    Recycling recycling{request.decoId, request.decoCount};
    std::string what = std::to_string(recycling.count) + " of deco " + std::to_string(recycling.decoId);
    Rules::demand(!UserDataManager::IsFavoriteDeco(recycling.decoId), "a favourite isn't recycled");
    Rules::demand(recycling.count > 0 && UserDataManager::GetDecoCount(recycling.decoId) >= recycling.count,
                  what + " aren't in stock");
    Rules::demand(recycling.HasRoom(), what + " bring more recycle points than the player can hold");
    Balance::compare(request.updatedStatus, *recycling.Do(Rules::timeOf(request.recycledAt)), "recycling");
}

void levelUp(const LevelUpReq& request, LevelUpRes& answer) {
    LevelRise rise;
    std::string level = "level " + std::to_string(request.newLv);
    Rules::demand(rise.next && rise.next->id == request.newLv, level + " isn't the next one");
    Rules::demand(rise.IsDue(),
                  std::to_string(UserDataManager::GetXp()) + " experience is too little for " + level);
    Balance::compare(request.updatedStatus, *rise.Do(), "reaching " + level);
    WelcomePacks::offerForLevel(request.newLv);
    answer.welcomePackageData = WelcomePacks::announceAll();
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

    handlers.on(Api::ExpandWarehouse, enlargeWarehouse);
    handlers.on(Api::WarehouseExpandByMovie, enlargeWarehouseByVideo);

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
