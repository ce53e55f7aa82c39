#include "features/shop/UiShopMenuGroup.h"

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/scene/Templates.h"
#include "features/shop/UiShopButton.h"

COMPONENT(UiShopMenuGroup, Component)
FIELDS(UiShopMenuGroup, contents, dividers, divider, loadingUi)
HANDLERS(UiShopMenuGroup, RefreshPrices)

void UiShopMenuGroup::DestroyContents() {
    for (const auto& goods : contents->children()) destroyNow(goods);
    Init();
}

Handle<UiShopButton> UiShopMenuGroup::Add(Handle<UiShopButton> buttonTemplate, const ShopGoods& goods) {
    auto button = instantiate(buttonTemplate, contents);
    button->object.name = "Goods" + std::to_string(contents->childCount());
    button->Init(goods);
    return button;
}

void UiShopMenuGroup::Init() {
    for (const auto& board : dividers->children()) destroyNow(board);
    int columns = contents->get<AutoLayout>()->columns;
    for (int i = 0; i < contents->childCount(); i += columns) instantiate(divider, dividers);
}

void UiShopMenuGroup::RefreshPrices() {
    for (const auto& button : contents->all<UiShopButton>()) button->RefreshCostNotEnough();
}
