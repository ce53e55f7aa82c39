#pragma once

#include "engine/base/Action.h"
#include "engine/base/Fields.h"

// A named event of the content, which raisers and listeners share without knowing each other: a coin balance
// changed, a deco was placed. The last registered listener is called first.
template <class... A>
class GameEventOf {
public:
    void RegisterListener(const Action<A...>& listener) { listeners.add({++lastId, listener}); }
    void UnregisterListener(const AnyHandle& owner) {
        for (int i = 0; i < listeners.size(); ++i)
            if (listeners[i].action.owner == owner) return listeners.removeAt(i);
    }

    // Listeners may be added and removed during the call: removed ones are skipped, new ones wait for the
    // next.
    void Raise(A... values) const {
        List<Registered> now;
        for (const Registered& each : listeners) now.add(each);
        for (int i = now.size(); i-- > 0;)
            if (isListening(now[i].id)) now[i].action(values...);
    }

private:
    struct Registered {
        int id = 0;
        Action<A...> action;
    };
    bool isListening(int id) const {
        for (const Registered& each : listeners)
            if (each.id == id) return true;
        return false;
    }
    List<Registered> listeners;
    int lastId = 0;
};

class GameEvent : public GameEventOf<> {};
class GameEventBool : public GameEventOf<bool> {};
class GameEventIntInt : public GameEventOf<int, int> {};
class GameEventIntIntInt : public GameEventOf<int, int, int> {};
