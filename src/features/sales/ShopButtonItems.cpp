#include "features/sales/ShopButtonItems.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/shop/RewardLook.h"
#include "ui/texts/UiImageText.h"

COMPONENT(ShopButtonItems, Component)
FIELDS(ShopButtonItems, centre, top, under, alone, item, smallItem, mostInRow)

void ShopButtonItems::Init(const List<PresentBoxItem>& goods) {
    bool isAlone = goods.size() == 1;
    bool isCrowded = goods.size() > mostInRow;
    int onTop = isCrowded && top ? goods.size() / 2 : 0;
    for (int i = 0; i < goods.size(); ++i) {
        Handle<Object> row = !onTop ? centre : i < onTop ? top : under;
        RewardLook look(goods[i]);
        auto shown = instantiate(isAlone ? alone : isCrowded ? smallItem : item, row);
        shown->Init({look.picture, look.amount});
        shown->SetTextActive(!look.amount.empty());
    }
}
