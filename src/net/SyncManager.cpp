/*
 * Asks for news at intervals and compares the ids in the answer with those of the data held in
 * GameData. `OnUpdate` decides when to ask, `Poll` sends the request and `Process` goes through
 * the answer, one feature after another. The shops are told through events, while the other
 * features are refreshed through their services, which get the data themselves. Likes are the
 * exception, since they are stored here directly. Nothing is asked during the tutorial or while
 * other requests are queued.
 */
#include "net/SyncManager.h"

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/BonusData.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/DressData.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/LoginBonusData.h"
#include "core/records/PicnicEntity.h"
#include "core/records/ProdEventData.h"
#include "core/records/SyncEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/services/TutorialState.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "net/NetworkManager.h"
#include "net/services/DressOffers.h"
#include "net/services/FestivalEvents.h"
#include "net/services/LoginBonuses.h"
#include "net/services/OrderPage.h"
#include "net/services/PicnicEvents.h"

COMPONENT(SyncManager, Component)
FIELDS(SyncManager, refreshLimitedShopEvent, refreshDailyShopEvent, refreshVirtualCurrencyLimitedShopEvent)
HANDLERS(SyncManager, OnEventSyncWithServer)

namespace {

// The milliseconds from one request for news to the next.
std::int64_t interval() {
    // Read anew for each poll, so a changed setting counts from the next one. A value of 90 gives
    // 90000; a missing, zero or negative one gives 60000, which keeps the game from asking without
    // pause.
    Ref<Setting> setting = SettingHolder::INSTANCE->FindByKey("sync_time_interval_secs");
    return (setting && setting->value > 0 ? setting->value : 60) * 1000;
}

// What the server leaves out counts as 0, or as no ids.
int latest(const Ref<LatestId>& news) { return news ? news->latestId : 0; }
List<int> latest(const Ref<LatestIds>& news) {
    return news && news->latestIds ? news->latestIds : List<int>();
}

// Any difference raises the event, not only a higher id: if 7 is held and the server leaves the
// shop out, the event goes out with 0.
void refreshShop(const Ref<GameEventIntInt>& event, const Ref<LatestId>& news, int known) {
    if (latest(news) != known && event) event->Raise(latest(news), -1);
}

// Whether the records held are just those that the server names.
template <class Record>
bool hasAll(const List<Ref<Record>>& held, const List<int>& ids) {
    // No list and no ids are the same, so a player without such records causes no fetch.
    if (!held) return !ids.size();
    // With equal sizes, looking in one direction is enough as long as no record is held twice.
    // Held 3 and 5 against ids 3 and 7 fails at 5.
    if (held.size() != ids.size()) return false;
    for (const Ref<Record>& each : held)
        if (!ids.has(each->id)) return false;
    return true;
}

template <class Test>
List<int> unknown(const List<int>& ids, Test isKnown) {
    List<int> rest;
    for (int id : ids)
        if (!isKnown(id)) rest.add(id);
    return rest;
}

void refreshLikes(const Ref<FarmLikeDataEntity>& news) {
    if (!news) return;
    // Counted before the list is replaced. The list is stored in any case, but the event goes out
    // only if the number has changed.
    int before = UserDataManager::GetNumUsersLiked();
    GameData::INSTANCE->farmLikeData->userIDs = news->userIDs;
    if (UserDataManager::GetNumUsersLiked() != before) EventList::Raise(&EventList::RefreshSocialRemLikes);
}

// `own` is a reference, so assigning to it replaces the player's data. Without ids that happens
// here, with no call to the service.
void refreshLoginBonuses(const List<int>& ids) {
    Ref<LoginBonusData>& own = GameData::INSTANCE->loginBonusData;
    if (!ids.size())
        own = make<LoginBonusData>();
    else if (!own || !hasAll(own->loginBonuses, ids))
        service<LoginBonuses>().RefreshLoginBonusWith(ids);
}

void refreshDresses(const SyncEntity& news) {
    Ref<DressData> dresses = GameData::INSTANCE->dressData;
    // Only presents not held yet are fetched, by id; without dress data that is all of them. Ids
    // that the server no longer names are left alone.
    List<int> presents = unknown(latest(news.syncDressPresentData),
                                 [&](int id) { return dresses && dresses->ContainsDressPresentId(id); });
    if (presents.size()) service<DressOffers>().FetchDressPresent(presents);

    // Stays empty without promotion data, so any id named then counts as new. One new id is enough
    // to fetch the promotions, and the ids aren't passed on.
    Set<int> promotions;
    if (GameData::INSTANCE->dressRentalPromotionData)
        promotions = GameData::INSTANCE->dressRentalPromotionData->GetDressRentalPromotionIds();
    if (unknown(latest(news.syncDressRentalPromotionData), [&](int id) { return promotions.has(id); }).size())
        service<DressOffers>().FetchDressRentalPromotionData();
}

void refreshProdEvent(int id) {
    Ref<ProdEventData> own = GameData::INSTANCE->prodEventData;
    // An id of 0 means that no event is on: nothing is fetched, and the event held stays.
    if (id && !(own && own->prodEvent && own->prodEvent->id == id))
        service<FestivalEvents>().FetchProdEventInfo();
}

template <class Shop>
int heldId(const Ref<Shop>& shop) {
    return shop ? shop->latestId : 0;
}

}  // namespace

// The first request comes a full interval after creation, unless the event handler triggers one
// sooner.
void SyncManager::OnCreated() { nextSyncTime = CommonUtil::DeviceTime() + interval(); }

void SyncManager::OnUpdate() {
    if (service<TutorialState>().IsTutorial()) return;
    // Waits for an empty queue, so that requests for news don't pile up while the queue stands still, such as
    // during a purchase in the store.
    if (NetworkManager::Instance()->GetQueueCount()) return;
    // `triggerSync` survives the early returns above, so a sync asked for meanwhile is made up for
    // later.
    if (triggerSync || nextSyncTime <= CommonUtil::DeviceTime()) Poll();
}

void SyncManager::Poll() {
    // Both are reset before the request leaves. A trigger that comes while it is under way
    // therefore leads to another one, and a failure, which has no callback, is followed by a new
    // try after the interval.
    triggerSync = false;
    nextSyncTime = CommonUtil::DeviceTime() + interval();
    NetworkManager::Instance()->GetSyncData().Then({{this, &SyncManager::Process}, {}});
}

void SyncManager::Process() {
    Ref<SyncEntity> news = UserDataManager::GetLatestSyncData();
    // Cleared at once, so that the same news isn't worked through twice.
    UserDataManager::ClearSyncData();
    if (!news) return;
    const GameData& own = *GameData::INSTANCE;
    refreshShop(refreshLimitedShopEvent, news->limitedShopData, heldId(own.limitedShopData));
    refreshShop(refreshDailyShopEvent, news->dailyShopData, heldId(own.dailyShopList));
    refreshShop(refreshVirtualCurrencyLimitedShopEvent, news->virtualCurrencyLimitedShopData,
                heldId(own.virtualCurrencyLimitedShopData));
    refreshLikes(news->farmLikeData);
    if (!hasAll(own.picnicData ? own.picnicData->picnicList : nullptr, latest(news->syncPicnicEvents)))
        service<PicnicEvents>().RefreshPicnic();
    // Unlike the production event below, a bonus that has ended counts as a change too: 0 differs
    // from the id held.
    if (latest(news->syncBonusEvent) != (own.bonusData ? own.bonusData->id : 0))
        service<OrderPage>().SyncBonusDisplayWithServer();
    refreshLoginBonuses(latest(news->syncLoginBonusData));
    refreshDresses(*news);
    refreshProdEvent(latest(news->syncProdEvent));
}
