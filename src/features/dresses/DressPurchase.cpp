#include "features/dresses/DressPurchase.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/IapGoods.h"
#include "core/RoutineRunner.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/system/AtStart.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/UiCharaDressRentalExpiredPopup.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "features/dresses/UiJewelBackPopup.h"
#include "features/items/SpecialItemGetAnimation.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/PurchaseReplay.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

namespace {

Routine reserveAndPurchase(int dressId) {
    InputBlock block("charaDressManager");
    if (GameData::INSTANCE->dressData->inProgressDressID != dressId) {
        ServerReply reserved =
            NetworkManager::Instance()->shopModule->ReservePurchaseTargetCharaDress(dressId);
        co_await reserved;
        if (!reserved.ok()) co_return;
    }
    if (UserDataManager::HasInvalidPurchaseReservationCharaDress()) co_return;
    ServerReply paid = IapShopModule::BuyProduct(IapGoods::DressProductId());
    co_await paid;
    co_await block.ReleaseAndWait();
    if (!paid.ok()) co_return;
    // The player may have come from the notice that the dress went back to the shop.
    if (auto expired = PopupManager::Instance()->GetPopup<UiCharaDressRentalExpiredPopup>()) expired->Close();
    service<PaidDresses>().ShowObtained(dressId);
}

struct DressesForMoney : PaidDresses {
    void Choose(const Action<>& onClose) override {
        auto all = make<CharaDressShop>();
        for (const Ref<CharaDress>& dress :
             UserDataManager::GetPurchasableDontHaveAllDresses(CommonUtil::DeviceTime()))
            all->lineup_dress_ids.add(dress->id);
        UiDressUpItemListPopup::Open(all, UiDressUpItemListPopup::Mode::ONLY_RESERVE)
            ->object.get<UiPopupScript>()
            ->onCloseEvent.add(onClose);
    }
    void ShowObtained(int dressId) override {
        CharaDressDataManager::RefreshFarmCharaDisplayOf(dressId);
        Action<> jewelsBack;
        if (UserDataManager::GetRentalCharaDressData(dressId))
            jewelsBack = {PopupManager::Instance(), [dressId] { UiJewelBackPopup::Open(dressId); }};
        SpecialItemGetAnimation::Show(SpriteGroupType::CHARA_DRESS_THUMB, dressId, jewelsBack);
    }
};
const AtStart atStart([] { provided<PaidDresses> = make<DressesForMoney>(); });

}  // namespace

void DressPurchase::ReserveAndPurchaseCharaDress(int dressId) {
    if (IapShopModule::CheckCanBuy(IapGoods::DressProductId()))
        RoutineRunner::StartStaticRoutine(reserveAndPurchase(dressId));
}
