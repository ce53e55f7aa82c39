#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"

// Base of the components that exist once. `Instance` is none before the first is created and after it has
// gone. Those of a scene, which end with it, override OnCreated and call CheckInstanceNull alone.
template <class T>
class SingletonComponent : public Component {
public:
    static Handle<T> Instance() {
        if (!instance) instance = findFirst<T>();
        return instance;
    }
    void OnCreated() override {
        CheckInstanceNull();
        keepAcrossScenes(object);
    }

protected:
    // A second one removes itself; false then.
    bool CheckInstanceNull() {
        Handle<T> first = Instance();
        if (!first || first == AnyHandle(this)) return true;
        logError("a second singleton on " + object.name + " beside the one on " + first->object.name);
        destroy(this);
        return false;
    }

private:
    static inline Handle<T> instance;
};
