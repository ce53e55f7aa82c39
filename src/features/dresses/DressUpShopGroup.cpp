/*
 * Builds one rack for each dress shop that is open at the device's time, and builds them anew when
 * the open shops change. InitContents stores the ids it drew in `shown`, and OnUpdate compares the
 * open shops with them.
 */
#include "features/dresses/DressUpShopGroup.h"

#include "core/CommonUtil.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/dresses/DressList.h"
#include "features/dresses/DressUpShopButton.h"

COMPONENT(DressUpShopGroup, ShopGroup)
FIELDS(DressUpShopGroup, dressupShopButtonTemplate)

static List<Ref<CharaDressShop>> openShops() {
    return CharaDressShopHolder::INSTANCE->FindAllOpeningShops(CommonUtil::DeviceTime());
}

bool DressUpShopGroup::InitContents() {
    while (object.childCount()) destroyNow(object.child(0));
    shown.clear();
    for (const Ref<CharaDressShop>& shop : openShops()) {
        auto rack = instantiate(dressupShopButtonTemplate, object);
        rack->object.name = "Rack" + std::to_string(shop->id);
        rack->Init(shop);
        shown.add(shop->id);
    }
    return shown.size() > 0;
}

// Some dress shops are open for a season only.
void DressUpShopGroup::OnUpdate() {
    List<Ref<CharaDressShop>> open = openShops();
    bool isSame = open.size() == shown.size();
    // Compares by position, so a changed order counts too: open 3, 7 against shown 3, 5 differs at
    // the second id and rebuilds the racks.
    for (int i = 0; isSame && i < open.size(); ++i) isSame = open[i]->id == shown[i];
    if (isSame) return;
    InitContents();
    if (auto list = DressList::instance) list->RefreshLockDressList(CommonUtil::DeviceTime());
}
