// What the player holds, the level, and moving the account to another device.

#include "core/EventList.h"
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
#include "net/calls/Calls.h"
#include "net/wire/InventoryApi.h"

// ---- Items
ServerReply NetworkManager::GetItemList() {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Item);
    return Ask(Api::GetItemList, {}, [](auto& answer) { own().itemList->playerItems = answer.playerItems; });
}
ServerReply NetworkManager::SellItem(const SellItemReq& request) { return Ask(Api::SellItem, request); }
ServerReply NetworkManager::SellSpecialItem(const SellSpecialItemReq& request) {
    return Ask(Api::SellSpecialItem, request);
}
ServerReply NetworkManager::UseSpecial(const UseSpecialReq& request) {
    return Ask(Api::UseSpecial, request, [](auto& answer) {
        Ref<SpecialItemStatus> status = answer.specialItemStatus;
        own().specialItemStatusData->statusList.set(status->itemId, status);
    });
}
ServerReply NetworkManager::GetSpecialItemStatusData() {
    return Ask(Api::GetSpecialItemStatusData, {}, [](auto& answer) {
        if (answer.specialItemStatusData) own().specialItemStatusData = answer.specialItemStatusData;
    });
}

// ---- Decos
ServerReply NetworkManager::GetDecoList() {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Deco);
    return Ask(Api::GetDecoList, {}, [](auto& answer) {
        own().decoList->newPlayerDecos = answer.newPlayerDecos;
        own().decoList->playerDecos = answer.playerDecos;
    });
}
ServerReply NetworkManager::RemoveDecoNew(const RemoveDecoNewReq& request) {
    return Ask(Api::RemoveDecoNew, request);
}
ServerReply NetworkManager::GetDecoRanks() {
    return Ask(Api::GetDecoRanks, {}, [](auto& answer) { own().decoRankData->decoRanks = answer.decoRanks; });
}
ServerReply NetworkManager::RankUpDeco(const RankUpDecoReq& request) {
    return Ask(Api::RankUpDeco, request,
               [](auto& answer) { UserDataManager::SetRankUpReceivedCardId(answer.cardId); });
}
ServerReply NetworkManager::BuyDeco(const BuyDecoReq& request) { return Ask(Api::BuyDeco, request); }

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
    Ask(Api::FavoriteDeco, request);
}

// ---- Cards
ServerReply NetworkManager::GetCardList() {
    return Ask(Api::GetCardList, {}, [](auto& answer) { own().cardList->ownCards = answer.ownCards; });
}
ServerReply NetworkManager::RemoveCardNew(const RemoveCardNewReq& request) {
    return Ask(Api::RemoveCardNew, request);
}

// ---- The level. A new one changes what the shop, the quests and the orders offer, so their lists are
// fetched again.
static void onLevelReported(int level, const Ref<WelcomePackageData>& packages) {
    if (packages) own().welcomePackageData = packages;
    NetworkManager::QueueWelcomePackPopupsToShow(packages);
    EventList::Raise(&EventList::OnLevelUpServerResponse);
    service<Attribution>().SendLevelAchievedEvent(level);
    service<Attribution>().SendOriginalLevelupEventIfNecessary(level);
}
ServerReply NetworkManager::IncreasePlayerLevel(const LevelUpReq& request) {
    NetworkCallback whole{
        [] { EventList::Raise(&EventList::OnLevelChangeServerResponse, own().coreData->playerLevel, -1); },
        {}};
    if (dummyNetwork) {
        EventList::Raise(&EventList::OnLevelUpServerResponse);
        return dummyNetwork->Save({&OfflineModel::Core, &OfflineModel::Deco}).Then(whole);
    }
    ServerReply level = Ask(Api::LevelUp, request, [to = request.newLv](auto& answer) {
        onLevelReported(to, answer.welcomePackageData);
    });
    GetDailyShopList(own().dailyShopList->latestId);
    GetQuestList();
    return ServerReply::Both(level, GetOrderList()).Then(whole);
}

// ---- Another device
ServerReply NetworkManager::GetModelChangeToken(const GetModelChangeTokenReq& request) {
    return Ask(Api::GetModelChangeToken, request,
               [](auto& answer) { own().modelChangeData->token = answer.token; });
}
Reply<ModelChangeRes> NetworkManager::ModelChange(const ModelChangeReq& request) {
    return Ask(Api::ModelChange, request, [userId = request.originalUserId](auto& answer) {
        if (!answer.uuid.empty()) SaveDataManager::SetUser({userId, answer.uuid});
    });
}
