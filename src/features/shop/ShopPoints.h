#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Text;

// Shows the player's recycle points and clovers (`points`) in the shop, without those whose icons are still
// flying there.
class ShopPoints : public Component {
public:
    static Handle<ShopPoints> instance;  // none outside the main scene
    Handle<Text> recyclePoints, points;
    Event<> onChange;

    int shownRecyclePoints() const { return recyclePointCount; }
    int shownPoints() const { return pointCount; }
    void AddRecyclePoints(int amount);
    void AddPoints(int amount);
    void CatchUp();  // shows the true counts, unless icons are flying

    void OnCreated() override;

private:
    void Refresh();
    int recyclePointCount = 0, pointCount = 0;
};
