#pragma once

#include "engine/base/Service.h"

// The picnic, which fetches its own news.
struct PicnicEvents {
    virtual ~PicnicEvents() = default;
    virtual void RefreshPicnic() {}  // on the farm page
};
