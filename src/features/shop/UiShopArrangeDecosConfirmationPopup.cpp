#include "features/shop/UiShopArrangeDecosConfirmationPopup.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/panels/DecoSummary.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiShopArrangeDecosConfirmationPopup, Component)
FIELDS(UiShopArrangeDecosConfirmationPopup, title, panels, panel)

void UiShopArrangeDecosConfirmationPopup::Init(const List<int>& decoIds) {
    title->SetSubstitution(std::to_string(decoIds.size()));
    for (int id : decoIds) instantiate(panel, panels)->Init(id);
}
