#pragma once

#include "core/tables/BaseHolder.h"

// What one more farm area costs in expansion items once `count` areas are open. The rows ascend by `count`.
struct ExpansionCost {
    int id = 0;
    int item = 0;
    int count = 0;
};

class ExpansionCostHolder : public BaseHolder<ExpansionCostHolder, ExpansionCost> {
public:
    Ref<ExpansionCost> GetCurrentExpansion() const;
    int GetExpansionItemNum() const;  // 0 before the first row applies
};
