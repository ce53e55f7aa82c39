#pragma once

#include "engine/scene/Component.h"

class FittingRoom;

// The dress is rented. It flies to the wardrobe as the popup closes.
class UiRentedCharaDressPopup : public Component {
public:
    static void Open(int charaDressId);
    Handle<FittingRoom> fittingRoom;
};
