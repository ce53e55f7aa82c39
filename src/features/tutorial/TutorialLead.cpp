#include "features/tutorial/TutorialLead.h"

#include "app/SceneObjectExtensions.h"
#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/touch/ScrollView.h"
#include "engine/touch/TouchHint.h"
#include "engine/touch/TouchInput.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmEvent.h"
#include "features/tutorial/TutorialGuide.h"
#include "ui/blocker/POMUInputModule.h"

COMPONENT(TutorialLead, Component)
FIELDS(TutorialLead, tap, tapFromAbove, arrow, guide)

Handle<TutorialLead> TutorialLead::Instance;

struct HintOfMarker : TouchHint {
    std::vector<Vec2> Way() const override {
        return TutorialLead::Instance ? TutorialLead::Instance->WayOnScreen() : std::vector<Vec2>{};
    }
};
static const AtStart atStart([] { provided<TouchHint> = make<HintOfMarker>(); });

static Vec2 toScreen(Vec2 world) { return CameraManager::instance->menuCamera->toScreen(world); }

// ---- What answers
void TutorialLead::Allow(const Handle<Object>& control, bool withAllBelow) {
    constexpr const char *ON = POMUInputModule::USE_UI_TAG, *OFF = POMUInputModule::UNTAGGED;
    if (allowed && allowed != control) {
        if (FarmEvent::Instance && allowed == FarmEvent::Instance->object)
            allowed->tag = OFF;
        else
            SceneObjectExtensions::SetTagRecursively(*allowed, OFF, OFF);
    }
    allowed = control;
    if (!control) return;
    if (withAllBelow)
        SceneObjectExtensions::SetTagRecursively(*control, ON, ON);
    else if (control->tag != ON)
        control->tag = ON;
}
// Only the farm's object is tagged, not what is below it: the farm's camera is found by its own tag.
void TutorialLead::AllowFarm(const Handle<DecoObject>& deco, bool toSow) {
    Allow(FarmEvent::Instance->object, false);
    FarmEvent::Instance->allowDecoIdList = {deco->decoId};
    FarmEvent::Instance->offersSeeds = toSow;
}

// ---- What to do now
static bool isUncovered(const Handle<Object>& taker, Vec2 world) {
    Handle<Object> hit = touchedAt(toScreen(world));
    return hit && takerOf(Touchable::Down, hit) == takerOf(Touchable::Down, taker);
}

// Scrolls lists back if the player has moved the needed thing out of sight.
static void holdInSight(const Handle<Object>& thing) {
    if (auto list = thing->above<ScrollView>()) list->showInMiddle(*thing);
}

void TutorialLead::Tap(const Handle<Object>& control) {
    constexpr float LOWER_EDGE = 220;
    holdInSight(control);
    Allow(control, true);
    Vec2 at = control->center();
    Show(toScreen(at).y < LOWER_EDGE ? tapFromAbove : tap, control, {at}, isUncovered(control, at));
}
void TutorialLead::Tap(const Handle<Object>& place, const Handle<Object>& taker) {
    Allow(taker, false);
    Show(tap, place, {place->center()}, isUncovered(taker, place->center()));
}
void TutorialLead::GoTo(const Handle<Object>& button) {
    Allow(button, true);
    Vec2 at = button->toWorld({button->rect().center().x, button->rect().max().y * 0.7f});
    Show(arrow, button, {at}, isUncovered(button, at));
}
void TutorialLead::Tap(const Handle<DecoObject>& deco) {
    AllowFarm(deco, true);
    Vec2 at = PlaceOf(*deco);
    Show(tap, deco, {at}, isUncovered(FarmEvent::Instance->object, at));
}
void TutorialLead::Carry(const Handle<Object>& thing, const Ref<Sprite>& picture, const Handle<Object>& from,
                         const List<Vec2>& to) {
    Allow(from, true);
    holdInSight(thing);
    List<Vec2> way{thing->center()};
    for (Vec2 each : to) way.add(each);
    bool isNew = shownTarget != AnyHandle(thing);
    Show(guide->object, thing, way, to.size() && isUncovered(from, way[0]));
    if (isNew && marker) marker->get<TutorialGuide>()->Init(picture);
}
void TutorialLead::SweepOver(const List<Handle<DecoObject>>& decos) {
    AllowFarm(decos[0], false);
    List<Vec2> way;
    for (const Handle<DecoObject>& deco : decos) way.add(PlaceOf(*deco));
    bool isNew = shownTarget != AnyHandle(FarmEvent::Instance);
    Show(guide->object, FarmEvent::Instance, way, isUncovered(FarmEvent::Instance->object, way[0]));
    if (isNew && marker) marker->get<TutorialGuide>()->Init(nullptr);
}
void TutorialLead::Read(const Handle<Object>& all) {
    Allow(all, true);
    Hide();
}
void TutorialLead::Wait() {
    Allow(nullptr, false);
    FarmEvent::Instance->allowDecoIdList = {};
    FarmEvent::Instance->offersSeeds = true;
    Hide();
}

// ---- The marker
Vec2 TutorialLead::PlaceOf(const DecoObject& deco) {
    const CameraManager& cameras = *CameraManager::instance;
    Vec2 middle = IsoGrid::MiddleOf(deco.GetGrid(), deco.GetSize());
    return cameras.menuCamera->toWorld(cameras.farmCamera->toScreen(middle));
}

void TutorialLead::Show(const Handle<Object>& markerTemplate, const AnyHandle& target, const List<Vec2>& way,
                        bool canBeTouched) {
    if (!marker || shownTemplate != markerTemplate || shownTarget != target) {
        Hide();
        marker = instantiate(markerTemplate, Handle<Object>(object));
        shownTemplate = markerTemplate;
        shownTarget = target;
        marker->moveWorld(way[0]);
    }
    shownWay = way;
    marker->show(canBeTouched);
    if (auto carrying = marker->get<TutorialGuide>())
        carrying->way = way;
    else
        marker->moveWorld(way[0]);
}
void TutorialLead::Hide() {
    if (marker) destroyNow(marker);
    marker = nullptr;
    shownTemplate = nullptr;
    shownTarget = {};
}
std::vector<Vec2> TutorialLead::WayOnScreen() const {
    if (!marker || !marker->active()) return {};
    std::vector<Vec2> way;
    for (Vec2 each : shownWay) way.push_back(toScreen(each));
    return way;
}
