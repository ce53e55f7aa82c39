#include "ui/blocker/POMUInputModule.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "ui/popups/CalmStart.h"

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
// What has just appeared doesn't even look pressed by an echo.
bool POMUInputModule::Allows(const Object& target, Touchable::Kind kind) {
    return CheckStory(target) && !(kind == Touchable::Down && isEcho && target.above<CalmStart>());
}

bool POMUInputModule::IsEcho(const Pointer& pointer) const {
    constexpr float SAME_PLACE = 30, HURRIED = 60;  // a finger that taps on and on doesn't aim
    Handle<Object> meant = takerOf(Touchable::Click, pointer.over);
    if (!meant || meant == lastClick.what) return false;
    auto start = meant->above<CalmStart>();
    float way = (pointer.position - lastClick.place).length();
    if (way > (start && start->isWeighty ? HURRIED : SAME_PLACE)) return false;
    bool isStillThere =
        lastClick.what && takerOf(Touchable::Click, meantAt(lastClick.place)) == lastClick.what;
    if (isStillThere) return false;
    return frame.realTime - lastClick.time < DOUBLE_TAP_SECONDS ||
           (start && start->Refuses(lastClick.time, isInARow));
}

void POMUInputModule::OnPress(Pointer& pointer) {
    constexpr double A_PAUSE = 0.5;
    isInARow &= frame.realTime - lastTap < A_PAUSE;
    isEcho = IsEcho(pointer);
    TouchInput::OnPress(pointer);
    if (isEcho) pointer.mayClick = false;
    isEcho = false;
}

void POMUInputModule::OnRelease(Pointer& pointer) {
    lastTap = frame.realTime;
    if (pointer.mayClick && pointer.pressed) {
        lastClick = {pointer.pressed, pointer.pressedAt, frame.realTime};
        isInARow = true;
    }
    TouchInput::OnRelease(pointer);
}
