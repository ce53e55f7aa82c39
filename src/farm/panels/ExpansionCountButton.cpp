#include "farm/panels/ExpansionCountButton.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(ExpansionCountButton, Component)
FIELDS(ExpansionCountButton, label)
HANDLERS(ExpansionCountButton, Open)

void ExpansionCountButton::OnStarted() {
    label->text = LocalizeHolder::INSTANCE->GetText("farm_mes_expansion_confirm_count",
                                                    UserDataManager::CountAreasToExpand());
}
void ExpansionCountButton::Open() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("farm_title_expansion");
    popup->SetBodyText(
        texts.GetText("farm_mes_expansion_confirm_remaining_count", UserDataManager::CountAreasToExpand()) +
        "\n" +
        texts.GetText("farm_mes_expansion_confirm_area_count", UserDataManager::GetExpansionHash().size()));
}
