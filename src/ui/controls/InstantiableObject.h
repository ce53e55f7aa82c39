#pragma once

#include "engine/scene/Templates.h"

// Something that its owner makes when it is needed, one at a time: a timer over a building, say. Owners have
// it as a field and write `timer: { objectTemplate: TimerBalloon }`.
struct InstantiableObject {
    Handle<Object> objectTemplate, instanceParent, instance;

    void Init(Handle<Object> parent) { instanceParent = parent; }
    template <class T>
    Handle<T> Instantiate() {
        instance = instantiate(objectTemplate, instanceParent);
        return instance->get<T>();
    }
    void DestroyInstance();
};
