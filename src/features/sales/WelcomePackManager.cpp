#include "features/sales/WelcomePackManager.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/AutoPopup.h"
#include "features/purchase/IapShopModule.h"
#include "features/sales/UiWelcomePackPopup.h"
#include "features/sales/WelcomeShopGroup.h"
#include "features/shop/ShopPurchase.h"
#include "features/shop/UiShopArea.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(WelcomePackManager, ShopGroup)
FIELDS(WelcomePackManager, group)

using U = UserDataManager;

static bool isOpen(const Ref<WelcomePackageStatus>& pack) {
    return pack && !pack->purchased && CommonUtil::DeviceTime() < pack->unlockEndTime;
}
static List<Ref<WelcomePackageStatus>> openPacks() {
    List<Ref<WelcomePackageStatus>> open;
    const Ref<WelcomePackageData>& data = GameData::INSTANCE->welcomePackageData;
    if (!U::GetPayShopEnabled() || !data || !data->statusList) return open;
    for (const Ref<WelcomePackageStatus>& pack : data->statusList)
        if (isOpen(pack) && WelcomePackageHolder::INSTANCE->FindItemsByPackageId(pack->packageId))
            open.add(pack);
    return open;
}

// ---- Popups that announce packs
bool WelcomePackManager::ShowWelcomePopupsIfNecessary() {
    List<int> toIntroduce = std::exchange(GameData::INSTANCE->sessionData->welcomePackFirstPopupsToShow, {});
    bool hasShown = false;
    for (const Ref<WelcomePackageStatus>& pack : openPacks()) {
        bool isNew = toIntroduce.has(pack->packageId);
        bool endsSoon = !pack->remind && pack->unlockEndTime - CommonUtil::DeviceTime() <= CommonUtil::DAY;
        if (isNew) pack->firstPopup = true;
        if (endsSoon) {
            pack->remind = true;
            NetworkManager::Instance()->shopModule->CheckWelcomePackageRemindPopup(pack->packageId);
        }
        if (!isNew && !endsSoon) continue;
        UiWelcomePackPopup::CreateWelcomePackPopup(pack->packageId);
        hasShown = true;
    }
    return hasShown;
}
static const AtStart atStart([] {
    autoPopup(AutoPopup::WelcomePacks) = [] { return WelcomePackManager::ShowWelcomePopupsIfNecessary(); };
});

// ---- The shop
bool WelcomePackManager::InitContents() {
    for (const auto& old : object.children()) destroyNow(old);
    shown = {};
    for (const Ref<WelcomePackageStatus>& pack : openPacks()) {
        instantiate(group, object)->Init(*pack, {this, &WelcomePackManager::OnShopButtonClick});
        shown.add(pack->packageId);
    }
    return shown.size() > 0;
}

void WelcomePackManager::OnUpdate() {
    if (welcomePackPopup) return;  // the shop isn't filled anew behind an open offer
    for (int id : shown)
        if (!isOpen(U::FindWelcomePackageStatus(id))) {
            shown = {};
            return UiShopArea::instance->InitContents();
        }
}

void WelcomePackManager::OnShopButtonClick(int packageId) {
    welcomePackPopup = UiWelcomePackPopup::CreateWelcomePackPopup(
        packageId, {this, &WelcomePackManager::OnWelcomePackPopupBtnOk});
}

// ---- Buying
void WelcomePackManager::OnWelcomePackPopupBtnOk(int packageId) {
    const WelcomePackageHolder& packs = *WelcomePackageHolder::INSTANCE;
    std::string productId = packs.FindProductId(packageId);
    List<Ref<PresentBoxItem>> goods;
    for (const Ref<WelcomePackage>& row : packs.FindItemsByPackageId(packageId))
        goods.add(make<PresentBoxItem>(row->count, row->present_id_in_type, row->present_type));
    // The purchase runs on the shop's page, since a group's own routines end when the group is hidden.
    if (IapShopModule::CheckCanBuy(productId) && ShopPurchase::CheckItemsCrossMaxAndShopPopup(goods))
        UiShopArea::instance->start(Buy(packageId, productId));
}

Routine WelcomePackManager::Buy(int packageId, std::string productId) {
    InputBlock block("welcomePackManager");
    ServerReply reply = IapShopModule::BuyProduct(productId);
    co_await reply;
    if (welcomePackPopup) welcomePackPopup->Close();
    if (reply.ok()) U::SetWelcomePackageStatusPurchased(packageId);
    UiShopArea::instance->InitContents();
}
