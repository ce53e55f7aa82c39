#include "features/shop/ShopPoints.h"

#include <algorithm>

#include "core/CountDirectory.h"
#include "core/services/ShownPoints.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/system/AtStart.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(ShopPoints, Component)
FIELDS(ShopPoints, recyclePoints, points, onChange)
HANDLERS(ShopPoints, CatchUp)

Handle<ShopPoints> ShopPoints::instance;

struct PointsOfShop : ShownPoints {
    int Points() const override {
        return ShopPoints::instance ? ShopPoints::instance->shownPoints() : ShownPoints::Points();
    }
    int RecyclePoints() const override {
        return ShopPoints::instance ? ShopPoints::instance->shownRecyclePoints()
                                    : ShownPoints::RecyclePoints();
    }
    void AddPoints(int amount) override {
        if (ShopPoints::instance) ShopPoints::instance->AddPoints(amount);
    }
    void AddRecyclePoints(int amount) override {
        if (ShopPoints::instance) ShopPoints::instance->AddRecyclePoints(amount);
    }
};
static const AtStart atStart([] { provided<ShownPoints> = make<PointsOfShop>(); });

void ShopPoints::OnCreated() {
    instance = this;
    CatchUp();
}
void ShopPoints::CatchUp() {
    if (MoveIconLayer::Instance() && MoveIconLayer::Instance()->IsMoving()) return;
    recyclePointCount = CountDirectory::GetRecyclePointCount();
    pointCount = CountDirectory::GetPointCount();
    Refresh();
}

void ShopPoints::AddRecyclePoints(int amount) {
    recyclePointCount += amount;
    Refresh();
}
void ShopPoints::AddPoints(int amount) {
    pointCount += amount;
    Refresh();
}
void ShopPoints::Refresh() {
    // Points may have been spent while icons were flying, when CatchUp() did nothing.
    recyclePointCount = std::min(recyclePointCount, CountDirectory::GetRecyclePointCount());
    pointCount = std::min(pointCount, CountDirectory::GetPointCount());
    recyclePoints->text = formatAmount(std::max(recyclePointCount, 0));
    points->text = formatAmount(std::max(pointCount, 0));
    onChange.raise();
}
