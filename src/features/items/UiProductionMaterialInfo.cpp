#include "features/items/UiProductionMaterialInfo.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/UiItemIcon.h"

COMPONENT(UiProductionMaterialInfo, Component)
FIELDS(UiProductionMaterialInfo, materialItemIcon, countText, check)
HANDLERS(UiProductionMaterialInfo, TextUpdate)

void UiProductionMaterialInfo::SetUp(int id, int count) {
    itemId = id;
    needed = count;
    materialItemIcon->SetItemId(id);
    TextUpdate();
}

void UiProductionMaterialInfo::SetUpCoins(int cost) {
    itemId = 0;
    materialItemIcon->SetSprite(SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::COIN));
    countText->text = cost ? formatAmount(cost) : LocalizeHolder::INSTANCE->GetText("common_free");
}

void UiProductionMaterialInfo::TextUpdate() {
    if (!itemId) return;
    int shown = CountDirectory::GetUIItemCount(itemId);
    bool isEnough = shown >= needed;
    countText->text = LocalizeHolder::INSTANCE->GetText(isEnough ? "common_ratio" : "common_ratio_not_enough",
                                                        shown, needed);
    check->show(isEnough);
}
