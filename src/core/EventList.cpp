#include "core/EventList.h"

COMPONENT(EventList, Component)
FIELDS(EventList, OnDecoCountChange, OnDecoAdd, OnItemCountChange, OnItemAdd, OnLevelChange, OnXpChange,
       OnCoinChange, OnPointChange, OnRecyclePointChange, OnTotalJewelChange, OnProfileIconAdd, OnCardAdd,
       OnUICardAdd, OnLevelUpServerResponse, OnRefreshShopArea, OnListenerModeFinish, OnGoToShop,
       OnInboxPresentsOpenFinished, RefreshSocialRemLikes, SyncWithServer, OnAssetBundlesLoaded,
       SetInboxBadgeActive, AddToUIItemCount, AddToUIDecoCount, AddToUIPointCount, AddToUIRecyclePointCount,
       AddToUICharaDress, OnDecoPlace, OnLevelUpPopupClose, OnLevelChangeServerResponse, RefreshLimitedShop,
       RefreshDailyShop, QuestEvent)

Handle<EventList> EventList::instance;

void EventList::OnCreated() { instance = this; }
void EventList::OnDestroyed() {
    if (instance == AnyHandle(this)) instance = nullptr;
}
