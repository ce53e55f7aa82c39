#pragma once

#include "core/MaxDirectory.h"
#include "engine/base/List.h"

struct PresentBox;

// The player's presents as the order page shows them: the places of the shelf from the left, and the truck.
// The player's state is ahead of the shelf: it has a new present as soon as the server answers, but the shelf
// shows it only when its three hearts have landed. Until then the presents that it will push to the right
// can't be sent away, since the server knows them by their places.
class PresentShelf {
public:
    // One of the presents has its place on the truck.
    static constexpr int PLACES = MaxDirectory::MAX_PRESENTS - 1, EMPTY = -1;

    void Fill();  // as the player's state has it
    int At(int place) const { return places[place]; }
    int PlaceOf(int presentId) const { return places.indexOf(presentId); }  // -1: it isn't here
    int CountFull() const;

    // ---- hearts
    bool CheckCanAddHearts() const;  // whether there is room for the present that they bring
    // Counts the heart of an order that is about to be sent. True if it completes a present, which comes with
    // the answer. If that is one more than the shelf can hold, the rightmost present leaves for the truck.
    bool AddHeartAddPresent();

    // ---- the way of a new present
    void OnPresentAnswered();  // the player's state has the new present now, with index 0
    bool IsAnyWaiting() const { return waiting.size() > 0; }
    int CountToPush() const;  // how many presents the next one pushes to the right
    void TakeIn();            // now the next one is in the first place
    int NextBoxId() const;    // the kind of box that the hearts bring next, as far as the player has seen

    // ---- the player's wishes
    // True while the present can be neither sent off nor opened for jewels, since the server may still have
    // it at another place.
    bool CheckCantDeliverPresentNow(int presentId) const;
    void Remove(int presentId);  // from its place, if it has one

    enum class DeliveryState { IDLE, DELIVERING, ARRIVED };
    DeliveryState Delivery() const;
    Ref<PresentBox> OnTruck() const;  // may be none

private:
    struct Waiting {
        int presentId, nextBoxId;
    };
    int CountDataPresentsAndToCome() const;
    void SendRightmost() const;

    List<int> places;
    int toCome = 0;  // presents of orders that aren't answered yet
    List<Waiting> waiting;
    int nextBoxId = 0;
};
