#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"

// Base of the components that exist once. `Instance` is none before the first is created and after it has
// gone. They outlive their scene; one that shouldn't overrides OnCreated and only calls CheckInstanceNull.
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
    // Returns false, and destroys this component, if there is another one already.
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
