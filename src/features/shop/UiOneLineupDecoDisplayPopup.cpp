#include "features/shop/UiOneLineupDecoDisplayPopup.h"

#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/shop/ListedLotteryDeco.h"

COMPONENT(UiOneLineupDecoDisplayPopup, Component)
FIELDS(UiOneLineupDecoDisplayPopup, listedLotteryDeco, txtDecoName)

void UiOneLineupDecoDisplayPopup::InitDisplayedDeco(const Ref<Deco>& deco, bool pickup, bool isNew) {
    listedLotteryDeco->Init(deco, pickup, isNew);
    txtDecoName->text = LocalizeHolder::INSTANCE->GetDecoName(deco->id);
}
