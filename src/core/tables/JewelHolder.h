#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// A pack of jewels that the store sells for money.
struct Jewel {
    int id = 0;
    std::string product_id;
    int jewel = 0;
    int ex_jewel = 0;  // free ones on top
};

class JewelHolder : public BaseHolder<JewelHolder, Jewel> {
public:
    Ref<Jewel> FindByProductId(const std::string& productId) const { return products.get(productId); }

private:
    void AfterLoadProcess() override;
    Map<std::string, Ref<Jewel>> products;
};
