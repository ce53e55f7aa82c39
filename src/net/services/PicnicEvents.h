#pragma once

#include "engine/base/Service.h"

// Fetches the picnic again when the server has a new one.
struct PicnicEvents {
    virtual ~PicnicEvents() = default;
    virtual void RefreshPicnic() {}
};
