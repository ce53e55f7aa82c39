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
bool POMUInputModule::Allows(const Object& target, Touchable::Kind) { return CheckStory(target); }

// A double tap is meant for what it met first, not for what has come under the finger meanwhile: a button
// that pays, for instance.
void POMUInputModule::OnRelease(Pointer& pointer) {
    constexpr float SAME_PLACE = 30;
    constexpr double A_PAUSE = 0.5;
    isInARow &= pointer.pressedTime - lastTap < A_PAUSE;
    lastTap = frame.realTime;
    bool isEcho = pointer.pressed && (pointer.pressedTime - lastClick.time < DOUBLE_TAP_SECONDS ||
                                      CalmStart::Refuses(*pointer.pressed, lastClick.time, isInARow));
    if (isEcho && pointer.pressed != lastClick.what &&
        (pointer.pressedAt - lastClick.place).length() < SAME_PLACE)
        pointer.mayClick = false;
    if (pointer.mayClick && pointer.pressed) {
        lastClick = {pointer.pressed, pointer.position, frame.realTime};
        isInARow = true;
    }
    TouchInput::OnRelease(pointer);
}
