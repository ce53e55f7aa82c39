// What the player holds, the level, and moving the account to another device.

#include "core/EventList.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/records/WelcomePackageData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/InventoryApi.h"

void NetworkManager::GetItemList(const NetworkCallback& callback) {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Item, callback);
    Post(Api::GetItemList, {}, callback, {this, [](Ref<GetItemListRes> answer) {
                                              GameData::INSTANCE->itemList->playerItems = answer->playerItems;
                                          }});
}
void NetworkManager::SellItem(const SellItemReq& request, const NetworkCallback& callback) {
    Post(Api::SellItem, request, callback);
}
void NetworkManager::SellSpecialItem(const SellSpecialItemReq& request, const NetworkCallback& callback) {
    Post(Api::SellSpecialItem, request, callback);
}
void NetworkManager::UseSpecial(const UseSpecialReq& request, const NetworkCallback& callback) {
    Post(Api::UseSpecial, request, callback, {this, [](Ref<UseSpecialRes> answer) {
                                                  Ref<SpecialItemStatus> status = answer->specialItemStatus;
                                                  GameData::INSTANCE->specialItemStatusData->statusList.set(
                                                      status->itemId, status);
                                              }});
}
void NetworkManager::GetSpecialItemStatusData(const NetworkCallback& callback) {
    Post(Api::GetSpecialItemStatusData, {}, callback, {this, [](Ref<GetSpecialItemStatusDataRes> answer) {
                                                           if (answer->specialItemStatusData)
                                                               GameData::INSTANCE->specialItemStatusData =
                                                                   answer->specialItemStatusData;
                                                       }});
}

void NetworkManager::GetDecoList(const NetworkCallback& callback) {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Deco, callback);
    Post(Api::GetDecoList, {}, callback, {this, [](Ref<GetDecoListRes> answer) {
                                              GameData::INSTANCE->decoList->newPlayerDecos =
                                                  answer->newPlayerDecos;
                                              GameData::INSTANCE->decoList->playerDecos = answer->playerDecos;
                                          }});
}
void NetworkManager::RemoveDecoNew(const RemoveDecoNewReq& request, const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::RemoveDecoNew, request, callback);
}
void NetworkManager::GetDecoRanks(const NetworkCallback& callback) {
    Post(Api::GetDecoRanks, {}, callback, {this, [](Ref<GetDecoRanksRes> answer) {
                                               GameData::INSTANCE->decoRankData->decoRanks =
                                                   answer->decoRanks;
                                           }});
}
void NetworkManager::RankUpDeco(const RankUpDecoReq& request, const NetworkCallback& callback) {
    Post(Api::RankUpDeco, request, callback,
         {this, [](Ref<RankUpDecoRes> answer) { UserDataManager::SetRankUpReceivedCardId(answer->cardId); }});
}
void NetworkManager::BuyDeco(const BuyDecoReq& request, const NetworkCallback& callback) {
    Post(Api::BuyDeco, request, callback);
}

// Two changes of the same deco cancel each other out.
void NetworkManager::StoreFavoriteStateChange(int decoId, bool state) {
    if (favoriteDecoChanges.get(decoId, state) != state)
        favoriteDecoChanges.remove(decoId);
    else
        favoriteDecoChanges.set(decoId, state);
}
void NetworkManager::PostFavoriteStateChangesIfChanged() {
    if (!favoriteDecoChanges.size()) return;
    FavoriteDecoReq request;
    request.decos = std::exchange(favoriteDecoChanges, {});
    Post(Api::FavoriteDeco, request);
}

void NetworkManager::GetCardList(const NetworkCallback& callback) {
    Post(Api::GetCardList, {}, callback, {this, [](Ref<GetCardListRes> answer) {
                                              GameData::INSTANCE->cardList->ownCards = answer->ownCards;
                                          }});
}
void NetworkManager::RemoveCardNew(const RemoveCardNewReq& request, const NetworkCallback& callback) {
    Post(Api::RemoveCardNew, request, callback);
}

// A new level changes what the shop, the quests and the orders offer, so they are fetched along with it.
void NetworkManager::IncreasePlayerLevel(const LevelUpReq& request, const NetworkCallback& callback) {
    NetworkCallback whole{{this,
                           [callback] {
                               callback.onSuccess();
                               EventList::Raise(&EventList::OnLevelChangeServerResponse,
                                                GameData::INSTANCE->coreData->playerLevel, -1);
                           }},
                          callback.onFailure};
    if (dummyNetwork) {
        EventList::Raise(&EventList::OnLevelUpServerResponse);
        return dummyNetwork->Save({&OfflineModel::Core, &OfflineModel::Deco}, whole);
    }
    NetworkCallback both = whole.ForRequests(2);
    Post(Api::LevelUp, request, both, {this, [level = request.newLv](Ref<LevelUpRes> answer) {
                                           if (answer->welcomePackageData)
                                               GameData::INSTANCE->welcomePackageData =
                                                   answer->welcomePackageData;
                                           QueueWelcomePackPopupsToShow(answer->welcomePackageData);
                                           EventList::Raise(&EventList::OnLevelUpServerResponse);
                                           service<Attribution>().SendLevelAchievedEvent(level);
                                           service<Attribution>().SendOriginalLevelupEventIfNecessary(level);
                                       }});
    GetDailyShopList(GameData::INSTANCE->dailyShopList->latestId, {});
    GetQuestList({});
    GetOrderList(both);
}

void NetworkManager::GetModelChangeToken(const GetModelChangeTokenReq& request,
                                         const NetworkCallback& callback) {
    Post(Api::GetModelChangeToken, request, callback, {this, [](Ref<GetModelChangeTokenRes> answer) {
                                                           GameData::INSTANCE->modelChangeData->token =
                                                               answer->token;
                                                       }});
}
Reply<ModelChangeRes> NetworkManager::ModelChange(const ModelChangeReq& request) {
    Reply<ModelChangeRes> reply;
    Post(Api::ModelChange, request, reply,
         {this, [reply, userId = request.originalUserId](Ref<ModelChangeRes> answer) {
              if (!answer->uuid.empty()) SaveDataManager::SetUser(userId, answer->uuid);
              reply.Take(answer);
          }});
    return reply;
}
