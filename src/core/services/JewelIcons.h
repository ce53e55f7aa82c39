#pragma once

#include "engine/base/Service.h"

// Shows the jewels of a pack that was bought.
struct JewelIcons {
    virtual ~JewelIcons() = default;
    virtual void ThrowJewelIcon(int /*packId*/, int /*amount*/) {}
};
