#include "features/purchase/JewelShop.h"

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/tables/JewelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/purchase/IapShopModule.h"
#include "features/shop/ShopGoods.h"
#include "features/shop/UiShopButton.h"
#include "features/shop/UiShopMenuGroup.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(JewelShop, ShopGroup)
FIELDS(JewelShop, goods, button)

bool JewelShop::InitContents() {
    goods->DestroyContents();
    if (!UserDataManager::GetPayShopEnabled()) return false;
    for (const Ref<Jewel>& pack : JewelHolder::INSTANCE->FindAll()) Add(*pack);
    goods->Init();
    goods->loadingUi->show(!GameData::INSTANCE->sessionData->iapInitialised);
    return true;
}

void JewelShop::Add(const Jewel& pack) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    ShopGoods offer;
    offer.reward = {pack.jewel, pack.id, PresentType::JEWEL_PAID};
    offer.price = {.currency = ShopCurrencyType::REAL, .productId = pack.product_id};
    offer.bonusAmount = pack.ex_jewel;
    if (pack.ex_jewel > 0) offer.rightTopText = texts.GetText("shop_jewel_bonus", pack.ex_jewel);
    offer.OnPurchaseConfirm = {this,
                               [this, id = pack.product_id](const Ref<UpdatedStatus>&) { start(Buy(id)); }};
    goods->Add(button, offer)->ShowName(texts.GetText("common_number", pack.jewel));
}

Routine JewelShop::Buy(std::string productId) {
    if (!IapShopModule::CheckCanBuy(productId)) co_return;
    InputBlock block("shopAreaBlockKey");
    ServerReply reply = IapShopModule::BuyProduct(productId);
    co_await reply;
}
