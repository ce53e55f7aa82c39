#include "core/EventList.h"

#include <cctype>

#include "engine/base/Fields.h"
#include "engine/scene/Assets.h"

COMPONENT(EventList, Component)
FIELDS(EventList, OnDecoCountChange, OnDecoAdd, OnItemCountChange, OnItemAdd, OnLevelChange, OnXpChange,
       OnCoinChange, OnPointChange, OnRecyclePointChange, OnTotalJewelChange, OnProfileIconAdd, OnCardAdd,
       OnCharaDressAdd, OnUICardAdd, OnLevelUpServerResponse, OnRefreshShopArea, OnGoToShop,
       OnInboxPresentsOpenFinished, RefreshSocialRemLikes, SyncWithServer, OnAssetBundlesLoaded,
       SetInboxBadgeActive, AddToUIItemCount, AddToUIDecoCount, AddToUICharaDress, OnDecoPlace,
       OnLevelUpPopupClose, OnLevelChangeServerResponse, QuestEvent)

Handle<EventList> EventList::instance;

// Gives each field the asset of the same name with a small first letter, to which templates listen:
// OnLevelChange gets onLevelChange.
void EventList::OnCreated() {
    instance = this;
    for (const Field& field : typeOf<EventList>.fields) {
        AnyRef& event = *reinterpret_cast<AnyRef*>(reinterpret_cast<char*>(this) + field.offset);
        std::string name = field.name;
        name[0] = char(std::tolower(name[0]));
        if (!event) event = findAsset(*field.type->of, name);
    }
}
void EventList::OnDestroyed() {
    if (instance == AnyHandle(this)) instance = nullptr;
}
