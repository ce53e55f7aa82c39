#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Text;

// The points that the shop counts. Those that still fly there aren't shown yet.
class ShopPoints : public Component {
public:
    static Handle<ShopPoints> instance;  // none outside the main scene
    Handle<Text> recyclePoints, points;
    Event<> onChange;

    int shownRecyclePoints() const { return recyclePointCount; }
    int shownPoints() const { return pointCount; }
    void AddRecyclePoints(int amount);
    void AddPoints(int amount);
    void CatchUp();  // what got lost on its way was never counted

    void OnCreated() override;

private:
    void Refresh();
    int recyclePointCount = 0, pointCount = 0;
};
