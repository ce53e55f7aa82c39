#include "ui/blocker/POMUInputModule.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"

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
