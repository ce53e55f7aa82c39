#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "features/orders/PresentShelf.h"

class Image;
class UiBouncer;
class UiTextTimeProgress;

// The truck, which brings one present at a time. OrderPresents tells it what to show.
class UiPresentArea : public Component {
public:
    using State = PresentShelf::DeliveryState;
    Handle<UiBouncer> presentAndTruck, arrivedPresent;
    Handle<Image> imgDeliveryPresent;
    Handle<UiTextTimeProgress> presentDeliveryTimer;
    Handle<Object> timer, arrivedTick;

    void Show(State state, const Ref<PresentBox>& box);  // the box on the truck, if there is one
    bool hasPresentArrived() const { return state == State::ARRIVED; }

private:
    static constexpr int NOTHING_YET = -2;
    void Load(const PresentBox& box);
    void Empty();
    State state = State::IDLE;
    int shownId = NOTHING_YET;
    Tween moving;
};
