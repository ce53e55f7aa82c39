#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

// The game's global events, for code. The component exists only while the main scene is loaded; without it,
// `EventList::Raise` does nothing. Each field is the event of its name in content/assets/events.yaml.
class EventList : public Component {
public:
    static Handle<EventList> instance;

    Ref<GameEvent> OnDecoCountChange;
    Ref<GameEvent> OnDecoAdd;
    Ref<GameEvent> OnItemCountChange;
    Ref<GameEvent> OnItemAdd;
    Ref<GameEvent> OnLevelChange;
    Ref<GameEvent> OnXpChange;
    Ref<GameEvent> OnCoinChange;
    Ref<GameEvent> OnPointChange;
    Ref<GameEvent> OnRecyclePointChange;
    Ref<GameEvent> OnTotalJewelChange;
    Ref<GameEvent> OnProfileIconAdd;
    Ref<GameEvent> OnCardAdd;
    Ref<GameEvent> OnCharaDressAdd;
    Ref<GameEvent> OnUICardAdd;
    Ref<GameEvent> OnLevelUpServerResponse;
    Ref<GameEvent> OnRefreshShopArea;
    Ref<GameEvent> OnGoToShop;
    Ref<GameEvent> OnInboxPresentsOpenFinished;
    Ref<GameEvent> RefreshSocialRemLikes;
    Ref<GameEvent> SyncWithServer;
    Ref<GameEvent> OnAssetBundlesLoaded;
    Ref<GameEventBool> SetInboxBadgeActive;
    Ref<GameEventIntInt> AddToUIItemCount;
    Ref<GameEventIntInt> AddToUIDecoCount;
    Ref<GameEventIntInt> AddToUICharaDress;
    Ref<GameEventIntInt> OnDecoPlace;
    Ref<GameEventIntInt> OnLevelUpPopupClose;
    Ref<GameEventIntInt> OnLevelChangeServerResponse;
    Ref<GameEventIntIntInt> QuestEvent;

    // EventList::Raise(&EventList::OnDecoPlace, decoId, 1);
    template <class Asset, class... A>
    static void Raise(Ref<Asset> EventList::*event, A... values) {
        if (instance && instance.get()->*event) (instance.get()->*event)->Raise(values...);
    }

    void OnCreated() override;
    void OnDestroyed() override;
};
