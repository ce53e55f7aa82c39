#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// A store product that limited shops sell for a time.
struct LimitedIap {
    int id = 0;
    int type = 0;
    std::string product_id;
    int jewel = 0;
};

class LimitedIapHolder : public BaseHolder<LimitedIapHolder, LimitedIap> {
public:
    Ref<LimitedIap> FindByProductId(const std::string& productId) const { return products.get(productId); }

private:
    void AfterLoadProcess() override;
    Map<std::string, Ref<LimitedIap>> products;
};
