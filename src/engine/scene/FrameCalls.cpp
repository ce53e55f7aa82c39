#include "engine/scene/FrameCalls.h"

#include <algorithm>

#include "engine/scene/Callback.h"
#include "engine/scene/Engine.h"

namespace {

bool older(const Component* a, const Component* b) { return Engine::in(*a).number < Engine::in(*b).number; }

// The components that get one of the callbacks. One that became inactive is removed when its turn comes.
struct Roll {
    unsigned bit;
    std::vector<Component*> members = {};
    std::size_t sorted = 0;  // so many members, from the first, are in order

    void add(Component& c) {
        if (Engine::in(c).listed & bit) return;
        Engine::in(c).listed |= bit;
        members.push_back(&c);
    }
    void sort() {
        auto fresh = members.begin() + std::ptrdiff_t(sorted);
        std::sort(fresh, members.end(), older);
        std::inplace_merge(members.begin(), fresh, members.end(), older);
        sorted = members.size();
    }
    // Calls f with each active member, and removes the member if f returns false. Members added meanwhile
    // are called the next time.
    template <class F>
    void each(F f) {
        sort();
        std::size_t stay = 0, count = members.size();
        for (std::size_t i = 0; i < count; ++i) {
            Component& c = *members[i];
            if (Engine::in(c).live && f(c))
                members[stay++] = &c;
            else
                Engine::in(c).listed &= ~bit;
        }
        members.erase(members.begin() + std::ptrdiff_t(stay), members.begin() + std::ptrdiff_t(count));
        sorted = stay;
    }
    void removeGone() {
        bool inOrder = sorted == members.size();
        std::erase_if(members, [](Component* c) { return Engine::in(*c).gone; });
        sorted = inOrder ? members.size() : 0;
    }
};

Roll starting{Callback::Started.bit}, updated{Callback::Update.bit}, updatedLate{Callback::LateUpdate.bit};

}  // namespace

void FrameCalls::add(Component& c) {
    const ComponentInside& in = Engine::in(c);
    unsigned calls = in.type->overrides;
    // Also those without an OnStarted: only what has been through `start` gets updates.
    if (!in.started && calls & (starting.bit | updated.bit | updatedLate.bit)) starting.add(c);
    if (calls & updated.bit) updated.add(c);
    if (calls & updatedLate.bit) updatedLate.add(c);
}

void FrameCalls::start() {
    while (!starting.members.empty())  // OnStarted may make further components, which start in the same frame
        starting.each([](Component& c) {
            Engine::in(c).started = true;
            Callback::Started(c);
            return false;
        });
}

static bool update(Component& c, const Callback& call) {
    if (Engine::in(c).started) call(c);
    return true;
}
void FrameCalls::update() {
    updated.each([](Component& c) { return ::update(c, Callback::Update); });
}
void FrameCalls::lateUpdate() {
    start();  // what was made since the updates, so that it is complete when it is drawn
    updatedLate.each([](Component& c) { return ::update(c, Callback::LateUpdate); });
}

void FrameCalls::removeGone() {
    for (Roll* roll : {&starting, &updated, &updatedLate}) roll->removeGone();
}
