#pragma once

#include <cstdint>
#include <string>

#include "core/records/DockBuildingStateType.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "ui/controls/InstantiableObject.h"

class Canvas;
class DecoTouchAnimation;
class FarmTouchableObject;
class Image;
class ManagedEffect;

// The pier as it stands on a farm, in any of its states.
class FarmDockBuilding : public Component {
public:
    Handle<FarmTouchableObject> touchableObject;
    Handle<DecoTouchAnimation> touchAnimation;
    Event<> onDockTouched;
    Handle<Object> built, lock;  // colliders that are there only in some states
    Handle<Object> arrow, buildCompleteDisplay;
    Handle<ManagedEffect> buildingOpenEffect;
    Handle<Image> buildingSprite;
    Handle<Canvas> canvas;
    InstantiableObject buildProgressTimer, buildTimerBalloon;  // over the site, on the farm's page

    // The last three are for a pier that is being built: when that began and ends, and what happens once the
    // player has paid to finish it at once. The callback gets the time for which the price was calculated.
    void SetState(DockBuildingStateType to, std::int64_t buildStartTime, std::int64_t buildEndTime,
                  const Action<std::int64_t>& OnBuildShortenSuccess);
    void SetBuildStatusVisible(bool value);  // false while decos are moved or a profile is open

    void OnCreated() override;
    void OnEnabled() override { SetBuildStatusVisible(true); }
    void OnDisabled() override { SetBuildStatusVisible(false); }
    void OnDestroyed() override;

private:
    bool OnDockTouchAndReturnFarmChangeUi();
    void ShowPicture();
    std::string PictureName() const;
    void ShowTimer(std::int64_t start, std::int64_t end);
    void ShowBalloon(std::int64_t start, std::int64_t end, const Action<std::int64_t>& OnShortened);
    void PlaceOverSite(const InstantiableObject& timer) const;

    DockBuildingStateType state = DockBuildingStateType::INVALID;
    bool showBuildStatus = true;
};
