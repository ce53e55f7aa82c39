#include "farm/touch/FarmCameraController.h"

#include <algorithm>

#include "core/services/TutorialState.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/system/Device.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/PointerDataController.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/PopupManager.h"

COMPONENT(FarmCameraController, Component)
FIELDS(FarmCameraController, defaultCameraScale, maxCameraScale, farmCamera, pointers, onScrolled)
HANDLERS(FarmCameraController, OnPointerDown, OnDrag, OnPointerUp, OnScroll)

// Half of the height that is shown: at the closest, a unit of the farm is one of the screen; at the farthest,
// the whole farm fits.
static float closest() { return screenSize().y / 2; }
static constexpr float FARTHEST = 3750;
static constexpr float KEY_STEP = 10;
static constexpr double STILL_SECONDS = 0.1;

void FarmCameraController::OnCreated() { farmCamera->halfHeight = closest() * defaultCameraScale / 100; }

// ---- Where it is
// How far the middle of the view may go in a row: out to sea, but with the shore and its ships still in
// sight.
static float farthestColumn(float row) {
    constexpr int OFF_SHORE = 8;
    int inside = std::min(int(row), IsoGrid::NUM_Y - 1);
    return float(ExpansionHolder::INSTANCE->GetGridLimitXFromGridY(inside) + 1 + OFF_SHORE);
}
// In cells and their parts, where the farm is a rectangle.
static Vec2 inside(Vec2 cells) {
    float y = std::clamp(cells.y, 0.f, float(IsoGrid::NUM_Y));
    return {std::clamp(cells.x, 0.f, std::min(farthestColumn(y), float(IsoGrid::NUM_X))), y};
}
static Vec2 onFarm(Vec2 world) {
    float down = (IsoGrid::CornerOf({0, 0}).y - world.y) / IsoGrid::HEIGHT;
    float right = world.x / IsoGrid::WIDTH;
    Vec2 cells{down + right, down - right}, beyond = cells - inside(cells);
    cells = inside(cells - Vec2{beyond.y, beyond.x} * IsoGrid::SLANT);
    return IsoGrid::CornerOf({0, 0}) +
           Vec2{(cells.x - cells.y) * IsoGrid::WIDTH / 2, -(cells.x + cells.y) * IsoGrid::HEIGHT / 2};
}
void FarmCameraController::MoveBy(Vec2 way) {
    farmCamera->object.moveWorld(onFarm(GetCameraPosition() + way));
}
Vec2 FarmCameraController::GetCameraPosition() const { return farmCamera->object.world(); }
Vec2 FarmCameraController::ScreenToWorldPosition(Vec2 screen) const { return farmCamera->toWorld(screen); }
float FarmCameraController::UnitsPerPixel() const { return farmCamera->halfHeight / closest(); }

void FarmCameraController::SetCameraPosition(Cell to) {
    gliding.stop();
    moving.stop();
    farmCamera->object.moveWorld(IsoGrid::ToWorld(to));
}
void FarmCameraController::CameraMoveStart(Cell to, const Action<>& onEnd) {
    gliding.stop();
    moving.stop();
    moving = tween()
                 .to(farmCamera->object, &Object::position, IsoGrid::ToWorld(to), 1)
                 .ease(Ease::Linear)
                 .call(onEnd);
}

bool FarmCameraController::ShowInside(Rect part, Vec2 world) {
    Vec2 at = farmCamera->toScreen(world);
    Vec2 wanted{std::clamp(at.x, part.min.x, std::max(part.min.x, part.max().x)),
                std::clamp(at.y, part.min.y, std::max(part.min.y, part.max().y))};
    Vec2 to = onFarm(GetCameraPosition() + (at - wanted) * UnitsPerPixel());
    if (at == wanted || (to - GetCameraPosition()).length() < 1) return false;
    constexpr float SECONDS = 0.3f;
    gliding.stop();
    moving.stop();
    moving = tween().to(farmCamera->object, &Object::position, to, SECONDS);
    return true;
}

void FarmCameraController::SetCameraEnabled(bool enabled) {
    farmCamera->enable(enabled);
    object.get<Canvas>()->enable(enabled);  // a hidden farm needn't be sorted
}
bool FarmCameraController::GetCameraEnabled() const { return farmCamera->enabled(); }

// ---- Fingers
float FarmCameraController::FingerDistance() const {
    return (pointers->GetPointer(0).position - pointers->GetPointer(1).position).length();
}

void FarmCameraController::OnPointerDown(Pointer&) {
    if (pointers->GetCurrentTouchCount() >= 2) fingerDistance = FingerDistance();
    gliding.stop();
    lastStep = {};
}

void FarmCameraController::OnDrag(Pointer& pointer) {
    if (!canMove || POMUInputModule::isUiOff || PopupManager::Instance()->GetTopPopup()) return;
    if (pointers->GetCurrentTouchCount() >= 2) {
        float distance = FingerDistance();
        FarmCameraScaling(distance - fingerDistance);
        fingerDistance = distance;
        start(RememberStep({}));
    } else if (pointer.id <= 0 && restAfterPinch <= 0) {
        Pan(pointer.delta);
    }
}

void FarmCameraController::Pan(Vec2 fingerWay) {
    moving.stop();
    Vec2 step = fingerWay * UnitsPerPixel();
    lastStepAt = frame.time;
    if (lastStep == Vec2{}) lastStep = step;
    start(RememberStep(step));
    MoveBy(step * -1);
}

// The last movement before a finger leaves the glass is often a slip, so the glide takes the one before it.
Routine FarmCameraController::RememberStep(Vec2 step) {
    co_await nextFrame();
    lastStep = step;
}

void FarmCameraController::OnPointerUp(Pointer&) {
    gliding.stop();
    int left = pointers->GetCurrentTouchCount();
    if (frame.time - lastStepAt > STILL_SECONDS) lastStep = {};  // it had come to rest
    if (left == 0) gliding = start(ScreenInertiaMove(lastStep));
    if (left == 1) restAfterPinch = 0.05f;
}
Routine FarmCameraController::ScreenInertiaMove(Vec2 step) {
    lastStep = {};
    for (float factor = 1; factor > 0 && step.length() > 0.01f; factor -= frame.seconds) {
        MoveBy(step * -1);
        step = step * factor;
        co_await nextFrame();
    }
}

// ---- Zoom
void FarmCameraController::FarmCameraScaling(float amount) {
    float& half = farmCamera->halfHeight;
    half = std::clamp(half - UnitsPerPixel() * amount, closest(), FARTHEST * maxCameraScale / 100);
}
void FarmCameraController::OnScroll(Pointer& pointer) {
    constexpr float STEP = 60;
    if (!PopupManager::Instance()->GetTopPopup()) FarmCameraScaling(pointer.scroll.y * STEP);
}

// ---- Edges
// How fast the farm scrolls with a finger at this place: not at all outside of a band along the edge, and at
// its fastest in the outer half of that.
static float edgeSpeed(float finger, float screen) {
    constexpr float BAND = 0.1f, FASTEST = 400;
    float band = screen * BAND, inside = std::min(finger, screen - finger);
    float speed = FASTEST * std::clamp((band - inside) / (band / 2), 0.f, 1.f);
    return finger < screen / 2 ? -speed : speed;
}
void FarmCameraController::MoveCameraScrollArea(Vec2 finger) {
    Vec2 screen = screenSize();
    finger = {std::clamp(finger.x, 0.f, screen.x), std::clamp(finger.y, 0.f, screen.y)};
    scrollBy = Vec2{edgeSpeed(finger.x, screen.x), edgeSpeed(finger.y, screen.y)} * frame.seconds;
}

void FarmCameraController::OnUpdate() {
    restAfterPinch -= frame.seconds;
    // Two opposite arrow keys that are held together zoom.
    if (keyHeld("Right") && keyHeld("Left"))
        FarmCameraScaling(KEY_STEP);
    else if (keyHeld("Down") && keyHeld("Up"))
        FarmCameraScaling(-KEY_STEP);
    if (service<TutorialState>().IsTutorial()) return;
    if (isDecoDrag && pointers->GetCurrentTouchCount())
        MoveCameraScrollArea(pointers->GetPointer(0).position);
    if (scrollBy == Vec2{}) return;
    MoveBy(scrollBy);
    scrollBy = {};
    if (isDecoDrag) onScrolled.raise();
}
