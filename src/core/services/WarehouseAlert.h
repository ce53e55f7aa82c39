#pragma once

#include "engine/base/Service.h"

// Says that nothing more fits into the warehouse.
struct WarehouseAlert {
    virtual ~WarehouseAlert() = default;
    virtual void ShowWarehouseMaxAlert() {}
};
