#pragma once

#include "engine/scene/Routine.h"

class BadgeCount;
class Text;
class UiGauge;
class UiTextSetValueFromKey;

// How full the warehouse is, and the way to a larger one.
class WarehouseInfo : public Component {
public:
    Handle<Text> amount;
    Handle<UiGauge> gauge;
    Handle<UiTextSetValueFromKey> extendLabel;
    Ref<BadgeCount> numWarehouseExpansionMovieCount;  // 1 while a video would enlarge it

    void RefreshWarehouseText();
    void RefreshVideoBadge();
    void OnBtnWarehouseExtend();

    void OnCreated() override { RefreshWarehouseText(); }
};
