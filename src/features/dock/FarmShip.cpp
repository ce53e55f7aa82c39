/*
 * Moves a ship along its path on the farm by the times of its trip. SetStateToAway stores the trip
 * and Follow derives state, picture, fading and place from the clock, at once and then on each
 * update until the ship arrives. Nothing is accumulated between frames, so a farm opened in the
 * middle of a trip shows the ship in the right place. At the dock the ship rests until one of the
 * two SetState methods is called from outside.
 */
#include "features/dock/FarmShip.h"

#include <algorithm>

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/scene/Ease.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/DecoTouchAnimation.h"
#include "farm/touch/FarmTouchableObject.h"
#include "features/dock/PathHolder.h"
#include "net/services/FarmVisits.h"
#include "ui/controls/BadgeCount.h"

COMPONENT(FarmShip, Component)
FIELDS(FarmShip, pathTraversalTime, path, picture, shipBackSprite, canvas, helpDisplay, rewardDisplay,
       rewardPicture, rewardBadge, touchableObject, touchAnimation, onShipTouched)

using State = FarmShip::FarmShipState;

// Subtracts before converting, since a float can't hold a full timestamp to the millisecond.
// Fractions are kept: 1500 ms give 1.5.
static float secondsBetween(std::int64_t from, std::int64_t to) { return float(to - from) / 1000; }

void FarmShip::OnCreated() {
    if (rewardBadge) rewardBadge->SetCount(0);  // the count may be left from another player's game
    // Must be taken before Show first replaces the picture.
    shipFrontSprite = picture->sprite;
    touchableObject->callback = [this] {
        OnTouched();
        return false;
    };
    touchableObject->playTouchAnimation = {touchAnimation.get(), &DecoTouchAnimation::Play};
}
void FarmShip::OnTouched() {
    bool isAtDock = state == State::WAITING_FOR_LOAD || state == State::ARRIVED;
    if (!isAtDock || service<FarmVisits>().isRecommendedFarm) return;
    touchAnimation->Play();
    onShipTouched.raise();
}

void FarmShip::SetStateToWaitingForLoad(bool showHelpDisplay) {
    SetState(State::WAITING_FOR_LOAD);
    Show(shipFrontSprite, showHelpDisplay, false);
    PlaceOnPath(0);
    canvas->alpha = 1;
}
void FarmShip::SetStateToAway(const TripData& its) {
    trip = its;
    Follow(CommonUtil::DeviceTime());
}
void FarmShip::OnUpdate() {
    if (state == State::DEPARTING || state == State::AT_SEA || state == State::ARRIVING)
        Follow(CommonUtil::DeviceTime());
}

// Puts the ship where it is at this time of its trip: it sails slowly near the dock and faster further out.
void FarmShip::Follow(std::int64_t now) {
    // In seconds. A departing ship is invisible OUT_OF_SIGHT before its path ends.
    constexpr float FADE = 0.5f, OUT_OF_SIGHT = 1;
    float away = secondsBetween(trip.departureTime, now), toGo = secondsBetween(now, trip.arrivalTime);
    if (toGo <= 0) return Arrive();
    // Tested before departing, so on a trip too short for both movements the way home wins.
    if (toGo <= pathTraversalTime) {
        SetState(State::ARRIVING);
        Show(shipBackSprite, false, false);
        // Fades in from when this state began and not from a time of the trip, so the ship also
        // appears gently if the farm opens during its arrival. The clamp covers a `stateSince`
        // slightly later than `now`.
        canvas->alpha = std::clamp(secondsBetween(stateSince, now) / FADE, 0.f, 1.f);
        PlaceOnPath(eased(Ease::InCubic, toGo / pathTraversalTime));
    } else if (away < pathTraversalTime) {
        SetState(State::DEPARTING);
        Show(shipFrontSprite, false, false);
        // With a path of 10 s the ship is opaque until 8.5 s and gone at 9 s.
        canvas->alpha = std::clamp((pathTraversalTime - OUT_OF_SIGHT - away) / FADE, 0.f, 1.f);
        // A clock behind the departure time gives a negative value; the ship then stays at the
        // dock. Halfway through the time it has covered only an eighth of the path.
        PlaceOnPath(eased(Ease::InCubic, std::max(away / pathTraversalTime, 0.f)));
    } else {
        SetState(State::AT_SEA);
        Show(shipFrontSprite, false, false);
        canvas->alpha = 0;
    }
}
void FarmShip::Arrive() {
    if (trip.isOwn && !trip.rewardSprite) return SetStateToWaitingForLoad(false);
    // The player's own ship is also heard if it came back before the farm was opened.
    if (state != State::ARRIVED && (trip.isOwn || state == State::ARRIVING))
        SEManager::Play(SE_TRACK::DOCK_SHIP_DEPARTURE_ARRIVAL);
    // Comes after the check for the sound, which needs the previous state to play it only once.
    SetState(State::ARRIVED);
    rewardPicture->sprite = trip.rewardSprite;
    Show(shipBackSprite, false, trip.isOwn);
    PlaceOnPath(0);
    canvas->alpha = 1;
}

void FarmShip::SetState(State to) {
    // Follow sets the same state on each update; restarting the time there would hold the fade at
    // its beginning.
    if (to != state) stateSince = CommonUtil::DeviceTime();
    state = to;
}
void FarmShip::Show(const Ref<Sprite>& ship, bool help, bool reward) {
    picture->sprite = ship;
    helpDisplay->show(help);
    rewardDisplay->show(reward);
    if (rewardBadge) rewardBadge->SetCount(reward);
}
// 0 is the dock and 1 the far end. The drawing order follows the place, so it is set again with
// each move.
void FarmShip::PlaceOnPath(float part) {
    Vec2 place = path->PlaceAt(part);
    object.moveWorld(place);
    canvas->order = IsoGrid::DrawingOrder(place);
}
