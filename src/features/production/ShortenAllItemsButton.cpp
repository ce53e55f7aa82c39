#include "features/production/ShortenAllItemsButton.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/ProdEventRules.h"
#include "core/records/ProductionData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/production/ProductionManager.h"
#include "net/NetworkManager.h"
#include "net/wire/EventApi.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiVideoQuestion.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(ShortenAllItemsButton, Component)
HANDLERS(ShortenAllItemsButton, OnClick)

void ShortenAllItemsButton::SetUp(const Handle<ProductionDecoObject>& its) {
    facility = its;
    Refresh();
}
void ShortenAllItemsButton::Refresh() { object.show(IsOffered()); }
bool ShortenAllItemsButton::IsOffered() const {
    return ProdEventRules::CanShowShortenFuncItemsVideo(facility->decoId, CommonUtil::DeviceTime()) &&
           ProductionManager::Instance()->WorkshopOf(*facility).UsedSlots();
}

void ShortenAllItemsButton::OnClick() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int aDay = setting("prod_event_be_collectable_func_items_video_per_day");
    int left = ProdEventRules::GetShortenVideoAvailableCount(facility->decoId, CommonUtil::DeviceTime());
    auto question = ServicePopups::CreateVideoQuestion(
        "ProdItemVideoShortenConfirmPopup",
        {.video = RewardVideoType::PRODEVENT_SHORTEN_FUNC_ITEMS,
         .note = texts.GetText("popup_production_prod_event_shorten_note", aDay),
         .remaining = texts.GetText("prod_event_shorten_remaining_count", left),
         .onWatched = {this, &ShortenAllItemsButton::Shorten},
         .isOffered = [button = Handle<ShortenAllItemsButton>(this)] {
             return button && button->IsOffered();
         }});
    // Of all that is being made, the question shows the last product.
    for (const Ref<ProductionSlot>& slot : ProductionManager::Instance()->WorkshopOf(*facility).record->slots)
        if (slot->itemID)
            question->to->sprite =
                SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, slot->itemID);
}

// Everything may have been finished while the video ran: then there is nothing to shorten.
void ShortenAllItemsButton::Shorten() {
    if (!ProductionManager::Instance()->WorkshopOf(*facility).UsedSlots()) return;
    InputBlock block("shortenAllItems");
    ProdEventShortenItemsVideoReq request;
    request.shortenedAt = CommonUtil::DeviceTime();
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    const auto& endpoint = facility->GetProductionType() == ProductionType::Kitchen
                               ? Api::ProdEventShortenKitchenItemsVideo
                               : Api::ProdEventShortenAnimalItemsVideo;
    auto onShortened = [this, block, at = request.shortenedAt] {
        ProdEventRules::CountShortenVideo(facility->decoId, at);
        ProductionManager::Instance()->FinishAll(*facility);
        Refresh();
    };
    NetworkManager::Instance()->Ask(endpoint, request).Then({{this, onShortened}});
}
