#pragma once

#include "engine/base/Service.h"

// Tells the service that counts installs what players do.
struct Attribution {
    virtual ~Attribution() = default;
    virtual void SendTutorialEvent() {}  // the tutorial is completed
    virtual void SendLoginEvent() {}
    virtual void SendCheckAttributionVersionEvent() {}
    virtual void SendLevelAchievedEvent(int /*level*/) {}
    virtual void SendOriginalLevelupEventIfNecessary(int /*level*/) {}
    virtual void SendUseShovelFromNextExpansionEvent() {}  // from the next one on, new land costs shovels
    virtual void SendHazmoEvent() {}                       // Hazelmote came to the farm
    virtual void SendBuiltSecondCawBarnEvent() {}
    virtual void SendBuiltSecondChickenCoopEvent() {}
    virtual void SendBuiltMilkShopEvent() {}
    virtual void SendBuiltFruitBarEvent() {}
    virtual void SendBuiltSweetShopEvent() {}
    virtual void SendBuiltBakeryEvent() {}
    virtual void SendBuiltPatisserieEvent() {}
    virtual void SendInvitedFriendEvent() {}  // the player has copied an invitation
    virtual void SendStoreReviewedEvent() {}  // the store's page opens
    virtual void SendRenewSubscriptionEvent() {}
    virtual void SendIdfaAuthorizedEvent() {}  // the player lets advertisers know the device, or doesn't
    virtual void SendIdfaDeniedEvent() {}
    // ---- The player has spent jewels
    virtual void SendShortenCropWaitEvent() {}  // for a crop or a fruit tree
    virtual void SendShortenItemWaitEvent() {}  // for an animal house or a kitchen
    virtual void SendShortenPresentBoxEvent() {}
    virtual void SendCompensateItemEvent() {}  // for missing ingredients
    // ---- The warehouse has grown
    virtual void SendExpandWarehouseEventIfNecessary(int /*level*/, int /*capacityWithoutVideos*/) {}
};
