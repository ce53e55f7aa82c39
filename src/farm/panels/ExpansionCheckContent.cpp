#include "farm/panels/ExpansionCheckContent.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(ExpansionCheckContent, Component)
FIELDS(ExpansionCheckContent, coinText, itemText, shovelNoteText, itemRow, notEnoughColor)
HANDLERS(ExpansionCheckContent, Refresh)

void ExpansionCheckContent::SetCost(int coins, int shovels) {
    coinCost = coins;
    itemCost = shovels;
    itemRow->show(shovels > 0);
    shovelNoteText->object.hide();
    Refresh();
}

void ExpansionCheckContent::Refresh() {
    coinText->text = CreateText(!CountDirectory::CheckHaveEnoughCoin(coinCost), coinCost);
    if (!itemCost) return;
    int shovel = setting("farm_expansion_item_id");
    bool isShort = !CountDirectory::CheckHaveEnoughItem(shovel, itemCost);
    itemText->text = CreateText(isShort, itemCost);
    shovelNoteText->object.show(isShort);
    if (Ref<Item> row = ItemHolder::INSTANCE->FindById(shovel))
        shovelNoteText->text =
            LocalizeHolder::INSTANCE->GetText("farm_mes_expansion_shovel_rate", row->jewel);
}

std::string ExpansionCheckContent::CreateText(bool notEnough, int count) const {
    std::string number = formatAmount(count);
    return LocalizeHolder::INSTANCE->GetText(
        "common_number", notEnough ? CommonUtil::CreateColorText(notEnoughColor, number) : number);
}
