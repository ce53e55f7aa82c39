#pragma once

#include "engine/scene/Component.h"

class FittingRoom;

// Tells that a dress was rented. Its icon flies to the button of the items page when the popup closes.
class UiRentedCharaDressPopup : public Component {
public:
    static void Open(int charaDressId);
    Handle<FittingRoom> fittingRoom;
};
