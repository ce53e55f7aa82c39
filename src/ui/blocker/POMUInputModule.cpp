#include "ui/blocker/POMUInputModule.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/touch/Button.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/buttons/Weighty.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(POMUInputModule, TouchInput)

bool POMUInputModule::isUiOff = false;
static const AtStart atStart(&POMUInputModule::Create);

void POMUInputModule::Create() {
    auto object = newObject("POMUInputModule");
    keepAcrossScenes(*object);
    object->add<POMUInputModule>();
}

void POMUInputModule::SetUiOff(bool off) {
    isUiOff = off;
    logInfo(std::string("IsUiOff:") + (off ? "True" : "False"));
}

bool POMUInputModule::CheckStory(const Object& target) { return !isUiOff || target.tag == USE_UI_TAG; }
// An echo is a press that was meant for what lay there before. It doesn't even make a button look pressed.
bool POMUInputModule::Allows(const Object& target, Touchable::Kind kind) {
    return CheckStory(target) && !(kind == Touchable::Down && isEcho && target.above<Button>());
}

// ---- Echoes
// Whether the BlockLayer covers the place while the game waits. What appears from under it isn't new.
static bool isBlocked(const Handle<Object>& what) {
    return what && what->above<BlockLayer>() && !takerOf(Touchable::Click, what);
}

void POMUInputModule::Process() {
    LookUnderLastTap();
    TouchInput::Process();
}

void POMUInputModule::LookUnderLastTap() {
    if (!last.isTap) return;
    Handle<Object> now = last.finger.meansAt(last.place);
    if (isBlocked(now)) return;
    Handle<Object> button = takerOf(Touchable::Click, now);
    if (button == last.button) return;
    last.button = button;
    last.newSince = frame.realTime;
}

void POMUInputModule::TakeAsNew(const Object& button) {
    auto input = dynamic_cast<POMUInputModule*>(&TouchInput::current());
    if (!input || input->last.button.get() != &button) return;
    input->last.newSince = frame.realTime;
    input->clicked = {};
}

// Whether the button does the same as the last one that was clicked, but for something else, such as the next
// row. Such buttons have the same name and lie in the same window.
bool POMUInputModule::IsAsClicked(const Object& button) const {
    return button.name == clicked.name && button.above<UiPopupScript>() == clicked.window;
}

static constexpr double A_MOMENT = 0.4, A_LOOK = 0.8, A_PAUSE = 0.5;  // seconds

bool POMUInputModule::IsAtLastTap(Vec2 screen) const {
    constexpr float SAME_PLACE = 45;  // units; the screen is 720 wide
    return (screen - last.place).length() <= SAME_PLACE;
}
bool POMUInputModule::IsNewAt(Vec2 screen) const { return last.newSince >= 0 && IsAtLastTap(screen); }

bool POMUInputModule::IsEcho(const Pointer& pointer) const {
    Handle<Object> meant = takerOf(Touchable::Click, pointer.over);
    if (!meant || !IsNewAt(pointer.position)) return false;
    double seen = frame.realTime - last.newSince, pause = frame.realTime - lastTime;
    bool hasWatched = pause >= A_LOOK;
    if (meant->above<Weighty>()) return pause < A_PAUSE || seen < (hasWatched ? A_MOMENT : A_LOOK);
    if (meant == clicked.what) return false;
    return IsAsClicked(*meant) ? frame.realTime - clicked.time < DOUBLE_TAP_SECONDS : seen < A_MOMENT;
}

// Whether the place still counts as new after this press. In a row of quick taps it does, whatever this tap
// hits, since the next one may hit a new Weighty button beside that.
bool POMUInputModule::StaysNewAfter(const Pointer& press) const {
    if (isEcho) return true;
    Handle<Object> meant = takerOf(Touchable::Click, press.over);
    bool isWeighty = meant && meant->above<Weighty>(), isQuick = frame.realTime - lastTime < A_LOOK;
    return isQuick && !isWeighty && IsNewAt(press.position);
}

void POMUInputModule::OnPress(Pointer& pointer) {
    isEcho = IsEcho(pointer);
    if (!isBlocked(pointer.over)) {
        bool staysNew = StaysNewAfter(pointer);
        last.isTap = true;
        last.place = pointer.position;
        last.finger = {};
        last.button = takerOf(Touchable::Click, pointer.over);
        if (!staysNew) last.newSince = -1;
    }
    TouchInput::OnPress(pointer);
    if (isEcho) pointer.mayClick = false;
    isEcho = false;
}

void POMUInputModule::OnRelease(Pointer& pointer) {
    lastTime = frame.realTime;
    if (Handle<Object> what = pointer.pressed; what && pointer.mayClick)
        clicked = {what, what->name, what->above<UiPopupScript>(), frame.realTime};
    // A short drag is a tap that has slipped.
    if (pointer.dragging && !IsAtLastTap(pointer.position)) last = {};
    TouchInput::OnRelease(pointer);
}
