#include "features/production/ProductionExpandCheckContent.h"

#include "app/SpriteDirectory.h"
#include "core/Workshop.h"
#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Templates.h"
#include "features/items/CheckedCost.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(ProductionExpandCheckContent, Component)
FIELDS(ProductionExpandCheckContent, character, tray, animal, cost)

void ProductionExpandCheckContent::Ask(const Workshop& workshop, const Action<>& yes) {
    auto popup = PopupManager::Instance()->CreateYesNoPopup(yes);
    auto content =
        instantiate(findTemplate("ProductionExpandCheckContent"))->get<ProductionExpandCheckContent>();
    content->SetUp(workshop);
    popup->SetContent(content->object);
    popup->SetTitleFromKey("popup_production_title_add_slot");
    popup->SetButtonTextFromKey("popup_production_button_add_slot", "common_cancel");
}

void ProductionExpandCheckContent::SetUp(const Workshop& workshop) {
    character->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::FARM_PRODUCTION_CHARA, workshop.decoId);
    tray->show(workshop.IsKitchen());
    animal->object.show(!workshop.IsKitchen());
    if (!workshop.IsKitchen())
        animal->animations = findAnimations("animal" + std::to_string(workshop.decoId));
    cost->SetUp(workshop.PriceOfNextSlot(), workshop.IsKitchen());
}
