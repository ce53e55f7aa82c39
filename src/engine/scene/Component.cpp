#include "engine/scene/Component.h"

#include "engine/scene/Engine.h"

static Object* making;  // the object whose component is being constructed
static std::int64_t made;

Component::Component() : Living(true), object(*making), inside(new ComponentInside) {}

Component* Engine::makeComponent(Object& on, const Type& type) {
    if (!type.makeComponent)
        throw Error(std::string(type.name ? type.name : "this") + " is no component that can be made");
    Object* before = std::exchange(making, &on);
    Component* c = type.makeComponent();
    making = before;
    in(*c).type = &type;
    in(*c).number = ++made;
    in(on).components.push_back(c);
    return c;
}

Component* Engine::component(Object& on, const Type& type) {
    for (Component* c : in(on).components)
        if (is(in(*c).type, type) && !in(*c).doomed) return c;
    return nullptr;
}

bool Component::enabled() const { return inside->enabled; }
void Component::enable(bool on) {
    if (inside->enabled == on) return;
    inside->enabled = on;
    Engine::refresh(*this);
}
