#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// The engine's own view of objects and components. Game code never includes this.
struct ObjectInside {
    Object* parent = nullptr;
    std::vector<Object*> children;
    std::vector<Component*> components;
    bool shown = true, doomed = false, asleep = false, active = false, kept = false;
};
struct ComponentInside {
    const Type* type = nullptr;
    bool enabled = true, doomed = false, created = false, live = false, started = false;
};

struct Engine {
    static Object* makeObject(Object* parent, bool asleep);
    static Component* makeComponent(Object& on, const Type& type);
    static void link(Object& child, Object* parent);
    static void refresh(Object& object);  // brings components in line with what is shown
    static void create(Object& object);
    static void startRoutine(Routine::Track&);
    static void stopRoutines(const Component& of, bool forGood);
    static void runFrame(float seconds);
    static void run(float seconds) {
        for (float t = 0; t < seconds; t += 1 / 60.f) runFrame(1 / 60.f);
    }
    static void endScene();
    static void loadTemplates(const std::string& file);
    static std::string tree(Object& from, int depth = 0);
    static Component* component(Object& on, const Type& type);
    static bool is(const Type* type, const Type& wanted) {
        for (; type; type = type->base)
            if (type == &wanted) return true;
        return false;
    }
    template <class F>
    static void guarded(const std::string& where, F f) {
        try {
            f();
        } catch (const std::exception& e) {
            log(LogLevel::Exception, where + ": " + e.what());
        }
    }
    static Object& root();
    static std::vector<Object*> walk(Object& from);
    static ObjectInside& in(Object& o) { return *o.inside; }
    static ComponentInside& in(Component& c) { return *c.inside; }
    static AnyHandle copy(Object& original, Object* parent, const Func<void(Object&)>& prepare,
                          Living* wanted, bool asleep);
    static void free(Living& gone);
    static void leave(Living& l) { l.endHandles(); }
};
