#pragma once

#include "engine/scene/Component.h"

class ProductionDecoObject;
class UiGauge;
class UiTextTime;

// A small bar that floats over a building site while nobody looks closer. It asks the site itself, so nobody
// has to hide or end it.
class UiBuildProgressBar : public Component {
public:
    Handle<UiGauge> progressGauge;
    Handle<UiTextTime> timeText;
    Handle<Object> content;

    static void Create(const Handle<ProductionDecoObject>& site);
    void OnLateUpdate() override;

private:
    bool MayBeSeen() const;
    Handle<ProductionDecoObject> site;
    bool isFollowing = false;
};
