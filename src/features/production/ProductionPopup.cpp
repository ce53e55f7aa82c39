#include "features/production/ProductionPopup.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/services/FarmStories.h"
#include "features/production/ProductionPopupContents.h"
#include "features/production/UiReinforcementPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(ProductionPopup, Component)
FIELDS(ProductionPopup, awning, background, husbandryAwning, bodyRect, uiReinforcementButton, kitchenTemplate,
       husbandryTemplate)
HANDLERS(ProductionPopup, OnBtnReinforcement)

void ProductionPopup::SetUp(const Handle<ProductionDecoObject>& its) {
    facility = its;
    bool isKitchen = facility->GetProductionType() == ProductionType::Kitchen;
    int family = UserDataManager::GetDecoStockId(facility->decoId);
    uiReinforcementButton->show(isKitchen && !service<TutorialState>().IsTutorial());
    if (!isKitchen) awning->sprite = husbandryAwning;
    background->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::FARM_PRODUCTION_BG, family);

    auto contents = instantiate(isKitchen ? kitchenTemplate : husbandryTemplate, bodyRect);
    contents->SetUp(facility);
    UiPopupScript& popup = *object.get<UiPopupScript>();
    popup.SetTitle(LocalizeHolder::INSTANCE->GetDecoName(family));
    popup.onCloseEvent.add({contents, [contents] { contents->ClosePopup(); }});
}

void ProductionPopup::OnBtnReinforcement() {
    PopupManager::Instance()->CreatePopup<UiReinforcementPopup>(true)->SetUp(facility);
    // The first time, a story explains upgrades.
    service<FarmStories>().DoEvent(setting("function_gradeup_help_event_group_id"));
}
