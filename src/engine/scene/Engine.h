#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// The engine's own view of objects and components. Game code never includes this; tests and benchmarks do,
// to make time pass.

struct ObjectInside {
    Object* parent = nullptr;
    std::vector<Object*> children;
    std::vector<Component*> components;
    enum Stage : std::uint8_t {
        Asleep,  // a template
        Raw,     // being made: nothing has been called on it
        Awake,
        Ending,  // its last calls are being made
        Gone     // only its memory is left, until the end of the frame
    } stage = Asleep;
    bool shown = true;    // not hidden itself
    bool active = false;  // shown, and so is everything above it
    bool doomed = false;  // will be destroyed at the end of the frame, with all below; searches ignore it
    bool kept = false;    // outlives its scene
};

struct ComponentInside {
    const Type* type = nullptr;
    std::int64_t number = 0;  // in the order in which they were made
    bool enabled = true, doomed = false, created = false, started = false, gone = false;
    bool live = false;                   // enabled, created and on an active object
    unsigned listed = 0;                 // bits of the callbacks for which FrameCalls lists it
    Routine::Track* routines = nullptr;  // the last one in the linked list of those it runs
};

// Where an object lies, with the real size of its rectangle.
struct Placement {
    Affine toWorld;
    Rect rect;  // in its own coordinates
};

struct Engine {
    static Object& root();  // the top of the scene; DrawnScene gives it the screen's size
    static ObjectInside& in(Object& o) { return *o.inside; }
    static const ObjectInside& in(const Object& o) { return *o.inside; }
    static ComponentInside& in(Component& c) { return *c.inside; }
    static const ComponentInside& in(const Component& c) { return *c.inside; }
    static std::vector<Object*> walk(Object& from);  // it and all below, parents first
    static Component* component(Object& on, const Type& type);
    static bool doomed(const Object& object);  // whether it or anything above it is
    static bool is(const Type* type, const Type& wanted) {
        for (; type; type = type->base)
            if (type == &wanted) return true;
        return false;
    }
    static Placement place(const Object& object);
    static Placement place(const Object& object, const Placement& parent);  // if the parent's is known
    static void putBack(Object& moved, const Placement& before);  // to its old place, under a new parent
    static std::string tree(Object& from, int depth = 0);         // as a text, for people to read

    static void runFrame(float seconds) { runFrame(seconds, seconds); }
    // Runs one frame, with the game time and the real time since the last one.
    static void runFrame(float seconds, float realSeconds);
    static void run(float seconds) {
        for (float t = 0; t < seconds; t += 1 / 60.f) runFrame(1 / 60.f);
    }
    static void endScene();  // destroys all objects, also those kept across scenes

    // Calls f and logs its exceptions, so that the frame goes on. `where` is a text, or a function that
    // makes one and is only called for an exception.
    template <class Where, class F>
    static void guarded(const Where& where, F f) {
        try {
            f();
        } catch (...) {
            if constexpr (std::is_invocable_v<Where>)
                logCaught(where());
            else
                logCaught(where);
        }
    }
    static void logCaught(const std::string& where);  // logs the exception; only in a catch block

    // ---- for the files of this folder
    static Object* makeObject(Object* parent, ObjectInside::Stage stage);
    static Component* makeComponent(Object& on, const Type& type);
    static void link(Object& child, Object* parent);
    static ObjectInside::Stage stageBelow(const Object& parent);  // for a new object below this one
    // Makes a new object's first callbacks, unless its parent is still being made: then they come later.
    static void finish(Object& made);
    static void wake(Component& made);
    static void refresh(Object& object);  // updates `active` after `shown` or the parent has changed
    static void refresh(Component& component);
    static void end(Object& object);  // destroys it at once
    static void end(Component& component);
    static void removeDoomed();
    static void freeGone();
    static void stopRoutines(Component& of, bool forGood);
    static bool isComponent(const Living& living) { return living.component; }
    static Living*& twin(const Living& living) { return const_cast<Living&>(living).twin; }

private:
    static void wake(Object& made);
    static void leave(Living& gone);
    static void free(Living& gone);
};
