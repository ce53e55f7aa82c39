#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Wait.h"

// A place in the queue of NetworkManager for something that is no request, such as a purchase in the
// platform's store. When it comes, all that was asked of the server before is answered; what is asked
// meanwhile waits, however long that takes. The turn is over when the last copy goes.
//
//   QueueTurn turn = network->TakeTurn();
//   co_await turn;
//   if (turn.IsLost()) co_return;
class QueueTurn {
public:
    // What the queue knows of the turn.
    struct Place {
        bool hasCome = false, isOver = false;
        bool isLost = false;  // the queue was given up, since the game goes back to its title
    };

    explicit QueueTurn(const Ref<Place>& in) : hold(make<Hold>(in)) {}
    operator Wait() const {
        return {[place = hold->place] { return place->hasCome || place->isLost; }};
    }
    bool IsLost() const { return hold->place->isLost; }

private:
    struct Hold {
        explicit Hold(const Ref<Place>& in) : place(in) {}
        ~Hold() { place->isOver = true; }
        Ref<Place> place;
    };
    Ref<Hold> hold;
};
