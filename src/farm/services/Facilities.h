#pragma once

#include "engine/base/Handle.h"
#include "engine/base/Service.h"

class ProductionDecoObject;

// What facilities make, and the panels for it. Without a feature that provides them, a tap says that nothing
// is made there.
struct Facilities {
    virtual ~Facilities() = default;
    virtual void Add(Handle<ProductionDecoObject>) {}     // for one on the player's farm; may be called twice
    virtual void Remove(Handle<ProductionDecoObject>) {}  // when it is destroyed
    virtual void ReserveNotifications() {}  // for what is being made; called when all facilities are added
    virtual void LookAgain() {}  // shows the finished products again, after newer records have come
    virtual void OpenPanel(ProductionDecoObject& facility);
    virtual void ShowBuildProgress(Handle<ProductionDecoObject>) {}  // a bar, while it is being built
};
