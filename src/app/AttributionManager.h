#pragma once

#include <string>

#include "net/services/Attribution.h"

// Reports what players do to the attribution service, under the names that it knows, and picks the levels and
// warehouse sizes that get an event of their own.
struct AttributionManager : Attribution {
    void SendTutorialEvent() override { Send("af_tutorial_completion"); }
    void SendLoginEvent() override { Send("af_login"); }
    void SendUseShovelFromNextExpansionEvent() override { Send("af_shovel"); }
    void SendHazmoEvent() override { Send("hazmo_event"); }
    void SendBuiltSecondCawBarnEvent() override { Send("af_caw_barn2"); }
    void SendBuiltSecondChickenCoopEvent() override { Send("af_chicken_coop2"); }
    void SendBuiltMilkShopEvent() override { Send("af_milk_shop"); }
    void SendBuiltFruitBarEvent() override { Send("af_fruit_bar"); }
    void SendBuiltSweetShopEvent() override { Send("af_sweet_shop"); }
    void SendBuiltBakeryEvent() override { Send("af_bakery"); }
    void SendBuiltPatisserieEvent() override { Send("af_patisserie"); }
    void SendInvitedFriendEvent() override { Send("af_invited"); }
    void SendStoreReviewedEvent() override { Send("af_reviewed"); }
    void SendRenewSubscriptionEvent() override { Send("af_renew_subscription"); }
    void SendIdfaAuthorizedEvent() override { Send("af_idfa_authorized"); }
    void SendIdfaDeniedEvent() override { Send("af_idfa_denied"); }
    void SendShortenCropWaitEvent() override { Send("af_jewel_shorten_crop_wait"); }
    void SendShortenItemWaitEvent() override { Send("af_jewel_shorten_item_wait"); }
    void SendShortenPresentBoxEvent() override { Send("af_jewel_shorten_present_box"); }
    void SendCompensateItemEvent() override { Send("af_jewel_compensate_item"); }

    void SendCheckAttributionVersionEvent() override;
    void SendLevelAchievedEvent(int level) override;
    void SendOriginalLevelupEventIfNecessary(int level) override;
    void SendExpandWarehouseEventIfNecessary(int level, int capacityWithoutVideos) override;

    static bool ShouldSendOriginalLevelupEvent(int level);
    static bool ShouldSendExpandWarehouseEvent(int level, int capacityWithoutVideos);

private:
    static void Send(const std::string& name);
};
