#include "Sales.h"

#include <vector>

#include "Rules.h"
#include "ServerTable.h"
#include "WeeklyEvents.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"

struct SaleRow {
    int id = 0;
    int day = 0;  // the first day of the sale, from 0 to 27 in a turn of four weeks
    int days = 0;
};
struct PackRow {
    int id = 0;
    int limited_sale_id = 0;
    std::string product_id, art;
    int times = 0;
};
struct PackItemRow {
    int limited_pack_id = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
    bool highlight = false;
};
struct OfferRow {
    int id = 0;
    int limited_sale_id = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
    int coins = 0, jewels = 0;
    int times = 0;
};
FIELDS(SaleRow, id, day, days)
FIELDS(PackRow, id, limited_sale_id, product_id, art, times)
FIELDS(PackItemRow, limited_pack_id, present_type, present_id_in_type, present_count, highlight)
FIELDS(OfferRow, id, limited_sale_id, present_type, present_id_in_type, present_count, coins, jewels, times)
FIELDS(ServerTable<SaleRow>, rows)
FIELDS(ServerTable<PackRow>, rows)
FIELDS(ServerTable<PackItemRow>, rows)
FIELDS(ServerTable<OfferRow>, rows)

namespace {

constexpr int WEEKS = 4;  // in a turn, after which all sales come again

// A row of the table limited_sale in one of the turns of four weeks.
struct Sale {
    int id = 0, row = 0, turn = 0;
    std::int64_t start = 0, end = 0;
    bool isOn(std::int64_t now) const { return start <= now && now < end; }
    // Other ids in each turn, so that purchases are counted anew.
    int idOf(int goods) const { return turn * 1000 + goods; }
};

// All that have begun in this turn or the last, the newest turn first.
std::vector<Sale> salesUntil(std::int64_t now) {
    std::vector<Sale> sales;
    int thisTurn = WeeklyEvents::weekOf(now) / WEEKS;
    for (int turn : {thisTurn, thisTurn - 1})
        for (const Ref<SaleRow>& row : ServerTable<SaleRow>::read("limited_sale")) {
            std::int64_t start = WeeklyEvents::startOf(turn * WEEKS) + row->day * CommonUtil::DAY;
            if (start <= now)
                sales.push_back(
                    {turn * 100 + row->id, row->id, turn, start, start + row->days * CommonUtil::DAY});
        }
    return sales;
}

// A sale stays in the list for a day after its end: what was bought in the last minute may arrive late.
bool isListed(const Sale& sale, std::int64_t now) { return now < sale.end + CommonUtil::DAY; }

std::string nameOf(const char* kind, int id) { return Rules::inPlayersLanguage(kind + std::to_string(id)); }

// ---- For money

List<Ref<LimitedShopItem>> contentsOf(int pack) {
    List<Ref<LimitedShopItem>> items;
    for (const Ref<PackItemRow>& row : ServerTable<PackItemRow>::read("limited_pack_item")) {
        if (row->limited_pack_id != pack) continue;
        Ref<LimitedShopItem> item = items.add(make<LimitedShopItem>());
        item->index = items.size() - 1;
        item->highlight = row->highlight;
        item->presentType = row->present_type;
        item->presentCode = row->present_id_in_type;
        item->presentAmount = row->present_count;
    }
    return items;
}

Ref<LimitedShopList> packsOf(const Sale& sale, const List<Ref<PackRow>>& rows, const std::string& address) {
    Ref<LimitedShopList> shop = make<LimitedShopList>();
    shop->id = shop->displayOrder = sale.id;
    shop->title = nameOf("limited_sale_", sale.row);
    shop->startTime = sale.start;
    shop->endTime = sale.end;
    for (const Ref<PackRow>& row : rows) {
        if (row->limited_sale_id != sale.row) continue;
        Ref<LimitedShopItemGroup> pack = shop->limitedShopItemGroups.add(make<LimitedShopItemGroup>());
        pack->id = sale.idOf(row->id);
        pack->index = shop->limitedShopItemGroups.size() - 1;
        pack->productId = row->product_id;
        if (!row->art.empty()) pack->bgImageUrl = address + "pictures/" + row->art + ".png";
        pack->items = contentsOf(row->id);
        pack->text = nameOf("limited_pack_", row->id);
        pack->availableCount = row->times;
        if (auto before = UserDataManager::FindLimitedShopGroup(pack->id))
            pack->purchasedCount = before->purchasedCount;
    }
    return shop;
}

// ---- For coins and jewels

Ref<VirtualCurrencyLimitedShop> offersOf(const Sale& sale, const List<Ref<OfferRow>>& rows) {
    using Price = VirtualCurrencyLimitedShopPriceType;
    Ref<VirtualCurrencyLimitedShop> shop = make<VirtualCurrencyLimitedShop>();
    shop->id = shop->displayOrder = sale.id;
    shop->title = nameOf("limited_sale_", sale.row);
    shop->startTime = sale.start;
    shop->endTime = sale.end;
    shop->limitedShopItems = List<Ref<VirtualCurrencyLimitedShopItem>>{};
    for (const Ref<OfferRow>& row : rows) {
        if (row->limited_sale_id != sale.row) continue;
        auto offer = shop->limitedShopItems.add(make<VirtualCurrencyLimitedShopItem>());
        offer->id = sale.idOf(row->id);
        offer->index = shop->limitedShopItems.size() - 1;
        offer->presentType = row->present_type;
        offer->presentCode = row->present_id_in_type;
        offer->presentAmount = row->present_count;
        offer->priceType = row->coins ? Price::COIN : Price::JEWEL;
        offer->price = row->coins ? row->coins : row->jewels;
        offer->text = nameOf("limited_offer_", row->id);
        offer->availableCount = row->times;
        if (auto before = UserDataManager::FindVirtualCurrencyShopItem(offer->id))
            offer->purchasedCount = before->purchasedCount;
    }
    return shop;
}

// ---- The player's lists

// Replaces the player's list. `latestId` is the sum of the ids of all sales that are on: when it changes, the
// game fetches the list. Only sales that weren't in the old list make it unseen.
template <class Data, class Shop>
void replace(Data& data, const List<Ref<Shop>>& shops) {
    std::int64_t now = CommonUtil::DeviceTime();
    data.latestId = 0;
    for (const Ref<Shop>& shop : shops) {
        if (now >= shop->endTime) continue;
        data.latestId += shop->id;
        bool isKnown = data.limitedShopList && data.limitedShopList.find([&](const Ref<Shop>& before) {
            return before->id == shop->id;
        });
        data.shopSeen &= isKnown;
    }
    data.limitedShopList = shops;
}

}  // namespace

// A sale has either packs or offers, so the two lists together count it once.
bool Sales::haveChanged() {
    const GameData& state = *GameData::INSTANCE;
    int on = 0;
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Sale& sale : salesUntil(now))
        if (sale.isOn(now)) on += sale.id;
    return on != state.limitedShopData->latestId + state.virtualCurrencyLimitedShopData->latestId;
}

void Sales::refresh(const std::string& address, const std::string& productPaidFor) {
    List<Ref<PackRow>> packRows = ServerTable<PackRow>::read("limited_pack");
    List<Ref<OfferRow>> offerRows = ServerTable<OfferRow>::read("limited_offer");
    Ref<PackRow> paidFor =
        packRows.find([&](const Ref<PackRow>& row) { return row->product_id == productPaidFor; });

    List<Ref<LimitedShopList>> packs;
    List<Ref<VirtualCurrencyLimitedShop>> offers;
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Sale& sale : salesUntil(now)) {
        bool isWanted = paidFor && paidFor->limited_sale_id == sale.row;
        if (!isListed(sale, now) && !isWanted) continue;
        if (isWanted) paidFor = nullptr;  // older sales of the same pack aren't needed
        if (auto shop = packsOf(sale, packRows, address); shop->limitedShopItemGroups.size()) packs.add(shop);
        if (auto shop = offersOf(sale, offerRows); shop->limitedShopItems.size()) offers.add(shop);
    }
    replace(*GameData::INSTANCE->limitedShopData, packs);
    replace(*GameData::INSTANCE->virtualCurrencyLimitedShopData, offers);
}
