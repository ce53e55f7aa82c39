#pragma once

#include "engine/base/Action.h"

// A call that a template lists for an event: a method of a component, perhaps with an argument of its own.
struct BoundCall {
    AnyHandle target;
    const struct Handler* handler;
    AnyRef argument;
};
void callBound(const BoundCall& bound, void* const* arguments);
// The part of an event that templates fill, the same for all kinds of arguments.
struct AnyEvent {
    List<BoundCall> bound = nullptr;
};

// An event that a component raises. Calls bound in the template come first and can't be removed; code adds
// and removes its own listeners.
template <class... A>
class Event : public AnyEvent {
public:
    void add(Action<A...> action) {
        if (!actions) actions = List<Action<A...>>();
        actions.add(action);
    }
    void remove(const AnyHandle& owner) {
        // A handle that reads as none would equal those of actions without an owner. The actions of an owner
        // that is gone do nothing anyway.
        if (!owner) return;
        for (int i = actions ? actions.size() : 0; i-- > 0;)
            if (actions[i].owner == owner) actions.removeAt(i);
    }
    void clear() { actions = nullptr; }
    bool hasListeners() const { return (bound && bound.size()) || (actions && actions.size()); }
    void raise(A... a) const {
        void* arguments[] = {const_cast<void*>(static_cast<const void*>(&a))..., nullptr};
        if (bound)
            for (const BoundCall& each : bound) callBound(each, arguments);
        List<Action<A...>> now = nullptr;  // a copy, since listeners may add and remove others
        if (actions) {
            now = {};
            for (auto& each : actions) now.add(each);
            for (auto& each : now) each(a...);
        }
    }

private:
    List<Action<A...>> actions = nullptr;
};
