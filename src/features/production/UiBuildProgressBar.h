#pragma once

#include "engine/scene/Component.h"

class ProductionDecoObject;
class UiGauge;
class UiTextTime;

// A small progress bar over a building site, hidden while the site's UiBuildProgress is open. It checks the
// site's state itself, and is gone when the building is finished.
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
