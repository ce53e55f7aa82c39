#pragma once

#include <string>

#include "core/tables/BaseHolder.h"
#include "core/tables/CharaDressHolder.h"

// A shop with a line-up of dresses, open for a time or for good. Its times are Unix seconds written as texts.
struct CharaDressShop {
    int id = 0;
    List<int> lineup_dress_ids;
    int order = 0;
    int image_id = 0;
    std::string show_at_shop_from;
    std::string show_at_shop_until;

    List<Ref<CharaDress>> GetCharaDresses() const;
    bool IsOpening(std::int64_t now) const;
    bool IsIndefiniteEndTime() const;
    std::int64_t GetEndTime() const;                                   // ms; 0 without one
    static std::int64_t GetTimeStringAsLong(const std::string& text);  // seconds, 0 for an empty text
};

class CharaDressShopHolder : public BaseHolder<CharaDressShopHolder, CharaDressShop> {
public:
    List<Ref<CharaDressShop>> FindAllOpeningShops(std::int64_t now) const;
    List<Ref<CharaDress>> FindAllShopLineupDresses(std::int64_t now) const;  // each once
    Ref<CharaDressShop> GetCharaDressShopFromCharaDressId(int dressId) const { return shops.get(dressId); }

private:
    void AfterLoadProcess() override;
    Map<int, Ref<CharaDressShop>> shops;
};
