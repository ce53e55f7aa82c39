#include "features/inventory/ThingDealings.h"

#include <algorithm>

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/ItemSale.h"
#include "core/Recycling.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "engine/scene/Templates.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/ThingPanels.h"
#include "features/inventory/UiDecoDetailsPanel.h"
#include "features/inventory/UiDecoDetailsPopup.h"
#include "features/inventory/UiItemArea.h"
#include "features/inventory/UiItemSalePanel.h"
#include "features/mainscreen/MainPages.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"

// ---- Panels
void ThingDealings::ShowDecoDetailsPanel(const Handle<Object>& card, int decoId, bool unobtained) {
    const UiItemArea& page = *UiItemArea::instance;
    const char* look = unobtained                    ? "UnobtainedDetailsPanel"
                       : page.decos->IsRecycleMode() ? "RecycleDetailsPanel"
                                                     : "UiDecoDetailsPanel";
    page.panels->Open<UiDecoDetailsPanel>(findTemplate(look)->get<UiDecoDetailsPanel>(), card,
                                          [decoId](UiDecoDetailsPanel& panel) { panel.Init(decoId); });
    SEManager::Play(SE_TRACK::COMMON_OK);
}
void ThingDealings::ShowItemSalePanel(const Handle<Object>& card, int itemId) {
    UiItemArea::instance->panels->Open<UiItemSalePanel>(
        findTemplate("UiItemSalePanel")->get<UiItemSalePanel>(), card,
        [itemId](UiItemSalePanel& panel) { panel.Init(itemId); });
    SEManager::Play(SE_TRACK::COMMON_OK);
}
void ThingDealings::ClosePanel() { UiItemArea::instance->panels->Close(false); }

// ---- Decos
void ThingDealings::Place(int decoId) {
    if (auto ranks = PopupManager::Instance()->GetPopup<UiDecoDetailsPopup>()) ranks->Close();
    if (CountDirectory::CheckHaveEnoughDeco(decoId, 1)) MainPages::DeployDeco(decoId);
}

static void fly(MoveIconType type, int itemId, int amount, Vec2 from) {
    MoveIconLayer::Instance()->MoveIcon(
        {{.itemId = itemId, .num = amount, .type = type, .startPosition = from}});
}

void ThingDealings::Recycle(const Recycling& recycling) {
    ClosePanel();
    DecoRecycleReq request;
    request.decoId = recycling.decoId;
    request.decoCount = recycling.count;
    request.recycledAt = CommonUtil::DeviceTime();
    int points = recycling.Points();
    request.updatedStatus = recycling.Do(request.recycledAt)->ConvertToHash();
    NetworkManager::Instance()->Ask(Api::DecoRecycle, request);
    fly(MoveIconType::RecyclePoint, 0, points, UiItemArea::instance->object.center());
    SEManager::Play(SE_TRACK::RECYCLE);
}

// ---- Items
void ThingDealings::Sell(const ItemSale& sale, int wanted, Vec2 from) {
    int count = std::min(wanted, UserDataManager::GetItemCount(sale.itemId)), price = sale.Price(count);
    if (count <= 0) return;
    std::string digest = sale.Sell(count)->ConvertToHash();
    auto network = NetworkManager::Instance();
    if (sale.IsForCoins()) {
        SellItemReq request;
        request.acquiredCoin = price;
        request.soldItems.set(sale.itemId, count);
        request.updatedStatus = digest;
        network->SellItem(request);
    } else {
        SellSpecialItemReq request;
        request.soldItems.set(sale.itemId, count);
        request.updatedStatus = digest;
        network->SellSpecialItem(request);
    }
    fly(PresentToMoveIconType::Convert(sale.payment), ItemSale::CouponId(), price, from);
}
