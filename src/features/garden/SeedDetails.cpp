#include "features/garden/SeedDetails.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/garden/SecretFieldManager.h"

COMPONENT(SeedDetails, IconDetails)
FIELDS(SeedDetails, descriptionText)

void SeedDetails::SetUp(const UiItemIcon& icon) {
    IconDetails::SetUp(icon);
    descriptionText->text = LocalizeHolder::INSTANCE->GetItemGuide(itemId);
}
void SeedDetails::OnUiItemCountChange() {
    if (SecretFieldManager::IsNoCostSeed(itemId))
        countText->text = LocalizeHolder::INSTANCE->GetText("secret_field_sowing_always_available");
    else
        IconDetails::OnUiItemCountChange();
}
