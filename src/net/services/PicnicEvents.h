#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

struct PicnicBox;

// The picnic, which fetches its own news.
struct PicnicEvents {
    virtual ~PicnicEvents() = default;
    virtual void RefreshPicnic() {}  // on the farm page
    // Shows the rewards of a delivery; false when the picnic's popup isn't open.
    virtual bool OnPicnicDeliverSuccess(int /*point*/, const List<Ref<PicnicBox>>& /*boxes*/) {
        return false;
    }
};
