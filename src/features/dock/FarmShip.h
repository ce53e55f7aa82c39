#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class BadgeCount;
class Canvas;
class DecoTouchAnimation;
class FarmTouchableObject;
class Image;
class PathHolder;

// A ship of the dock as it is seen on the farm: it waits to be loaded, sails out of sight, and comes home
// with a reward. During a trip, its place follows from the trip's times and the clock.
class FarmShip : public Component {
public:
    enum class FarmShipState { DEFAULT, WAITING_FOR_LOAD, DEPARTING, AT_SEA, ARRIVING, ARRIVED };
    struct TripData {
        std::int64_t departureTime = 0, arrivalTime = 0;
        Ref<Sprite> rewardSprite;  // none: it waits to be loaded as soon as it is back
        bool isOwn = true;         // other players' ships don't show their reward
    };

    float pathTraversalTime = 10;  // seconds for the whole path, out or home
    Handle<PathHolder> path;       // from the dock to where it is out of sight
    Handle<Image> picture;         // has the sprite for sailing away at first
    Ref<Sprite> shipBackSprite;    // for coming home
    Handle<Canvas> canvas;
    Handle<Object> helpDisplay, rewardDisplay;
    Handle<Image> rewardPicture;
    Ref<BadgeCount> rewardBadge;  // 1 while a reward waits on the ship; none on other players' farms
    Handle<FarmTouchableObject> touchableObject;
    Handle<DecoTouchAnimation> touchAnimation;
    Event<> onShipTouched;

    void SetStateToWaitingForLoad(bool showHelpDisplay);
    void SetStateToAway(const TripData& trip);
    FarmShipState GetState() const { return state; }

    void OnCreated() override;
    void OnUpdate() override;

private:
    void OnTouched();
    void Follow(std::int64_t now);
    void Arrive();
    void Show(const Ref<Sprite>& ship, bool help, bool reward);
    void PlaceOnPath(float part);
    void SetState(FarmShipState to);

    FarmShipState state = FarmShipState::DEFAULT;
    std::int64_t stateSince = 0;
    TripData trip;
    Ref<Sprite> shipFrontSprite;
};
