#include "features/items/CheckedCost.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "engine/base/Fields.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(CheckedCost, Component)
FIELDS(CheckedCost, price)
HANDLERS(CheckedCost, OnCountChange)

void CheckedCost::SetUp(int amount, bool inJewels) {
    cost = amount;
    isJewels = inJewels;
    price->SetSprite(SpriteDirectory::Instance()->GetSingleSprite(inJewels ? SpriteSingleType::JEWEL
                                                                           : SpriteSingleType::COIN));
    OnCountChange();
}
void CheckedCost::OnCountChange() {
    bool isEnough =
        isJewels ? CountDirectory::CheckHaveEnoughJewel(cost) : CountDirectory::CheckHaveEnoughCoin(cost);
    price->SetCount(cost, !isEnough);
}
