#include "features/production/FacilityBuyCheckContent.h"

#include "app/SpriteDirectory.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/items/CheckedCost.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(FacilityBuyCheckContent, Component)
FIELDS(FacilityBuyCheckContent, picture, bodyText, cost)

void FacilityBuyCheckContent::Ask(const Facility& offer, const Action<>& yes) {
    auto popup = PopupManager::Instance()->CreateYesNoPopup(yes);
    auto content = instantiate(findTemplate("FacilityBuyCheckContent"))->get<FacilityBuyCheckContent>();
    content->SetUp(offer);
    popup->SetContent(content->object);
    popup->SetTitle(LocalizeHolder::INSTANCE->GetDecoName(offer.deco_id));
    popup->SetButtonTextFromKey("farm_btn_facility_buy_yes", "common_cancel");
}

void FacilityBuyCheckContent::SetUp(const Facility& offer) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    picture->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, offer.deco_id);
    bodyText->text =
        texts.GetText("farm_status_facility_buy", texts.InSentence(texts.GetDecoName(offer.deco_id)),
                      offer.unlock_jewel_num);
    cost->SetUp(offer.unlock_jewel_num, true);
}
