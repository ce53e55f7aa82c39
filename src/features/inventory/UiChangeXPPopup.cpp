#include "features/inventory/UiChangeXPPopup.h"

#include "app/SpriteDirectory.h"
#include "core/ItemSale.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/inventory/ExchangePicture.h"
#include "features/inventory/ThingDealings.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(UiChangeXPPopup, Component)
FIELDS(UiChangeXPPopup, picture)

void UiChangeXPPopup::Init(const ItemSale& sale, int count, Vec2 from) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    picture->Show(sprites.GetGroupSprite(SpriteGroupType::ITEM, sale.itemId), count,
                  sprites.GetPresentSprite(sale.payment, ItemSale::CouponId()), sale.Price(count));
    auto question = object.get<UiYesNoPopup>();
    question->SetBodyText(LocalizeHolder::INSTANCE->GetText(
        sale.payment == PresentType::XP ? "menu_item_sale_message" : "menu_item_sale_title_text"));
    question->SetUp(
        {PopupManager::Instance(), [sale, count, from] { ThingDealings::Sell(sale, count, from); }}, {});
}
