/*
 * Tells which dress shops are open at a given time and which dresses they offer. Loading sorts the
 * shops by order, and the line-up follows that sequence. Dresses are looked up in the
 * CharaDressHolder in force at the time of the call.
 */
#include "core/tables/CharaDressShopHolder.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Fields.h"

FIELDS(CharaDressShop, id, lineup_dress_ids, order, image_id, show_at_shop_from, show_at_shop_until)
FIELDS(CharaDressShopHolder, rows)

List<Ref<CharaDress>> CharaDressShop::GetCharaDresses() const {
    List<Ref<CharaDress>> dresses;
    // An id without a row, such as that of a disabled dress, is left out.
    for (int dressId : lineup_dress_ids)
        if (auto dress = CharaDressHolder::INSTANCE->FindById(dressId)) dresses.add(dress);
    return dresses;
}

// Takes milliseconds, while the texts hold seconds. The start belongs to the time and the end
// doesn't: from "100" until "200" means 100000 to 199999.
bool CharaDressShop::IsOpening(std::int64_t now) const {
    return now >= GetTimeStringAsLong(show_at_shop_from) * 1000 &&
           (IsIndefiniteEndTime() || now < GetEndTime());
}

// A text that is "0" or doesn't begin with a number also gives 0, and so means no end.
bool CharaDressShop::IsIndefiniteEndTime() const { return GetEndTime() == 0; }

std::int64_t CharaDressShop::GetEndTime() const { return GetTimeStringAsLong(show_at_shop_until) * 1000; }

std::int64_t CharaDressShop::GetTimeStringAsLong(const std::string& text) {
    // Without this bound, the multiplication by 1000 in IsOpening and GetEndTime could overflow.
    constexpr std::int64_t end = INT64_MAX / 1000;  // the last second that still fits in milliseconds
    return std::clamp<std::int64_t>(std::strtoll(text.c_str(), nullptr, 10), -end, end);
}

List<Ref<CharaDressShop>> CharaDressShopHolder::FindAllOpeningShops(std::int64_t now) const {
    List<Ref<CharaDressShop>> open;
    for (const Ref<CharaDressShop>& shop : rows)
        if (shop->IsOpening(now)) open.add(shop);
    return open;
}

List<Ref<CharaDress>> CharaDressShopHolder::FindAllShopLineupDresses(std::int64_t now) const {
    List<Ref<CharaDress>> dresses;
    // A dress that two open shops offer keeps its place from the first of them.
    Set<int> known;
    for (const Ref<CharaDressShop>& shop : FindAllOpeningShops(now))
        for (const Ref<CharaDress>& dress : shop->GetCharaDresses())
            if (known.add(dress->id)) dresses.add(dress);
    return dresses;
}

void CharaDressShopHolder::AfterLoadProcess() {
    SortRows(&CharaDressShop::order);
    IndexById();
    shops = {};
    for (const Ref<CharaDressShop>& shop : rows)
        for (int dressId : shop->lineup_dress_ids)
            if (!shops.has(dressId)) shops.set(dressId, shop);
}
