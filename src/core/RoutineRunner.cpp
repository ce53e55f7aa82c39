#include "core/RoutineRunner.h"

#include "engine/base/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"

COMPONENT(RoutineRunner, Component)

Handle<RoutineRunner> RoutineRunner::instance;

Handle<RoutineRunner> RoutineRunner::Instance() {
    if (!instance) {
        Handle<Object> object = newObject("RoutineRunner");
        keepAcrossScenes(*object);
        instance = object->add<RoutineRunner>();
    }
    return instance;
}

Routine RoutineRunner::StartStaticRoutine(Routine routine) { return Instance()->start(routine); }

// Routines don't run on an inactive object. The next routine gets a new runner.
void RoutineRunner::OnDisabled() { destroy(object); }
