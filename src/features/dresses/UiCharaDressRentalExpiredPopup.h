#pragma once

#include "engine/scene/Component.h"

class CharacterFigure;
class Image;
class UiButton;

// Tells that a rented dress goes back to the shop, and offers to rent it again or to buy it.
class UiCharaDressRentalExpiredPopup : public Component {
public:
    Handle<Image> expiredRentalDressImage;
    Handle<CharacterFigure> who;
    Handle<UiButton> rerentButton;

    void Init(int expiredRentalDress);
    void OnOkButtonClicked();
    void OnRerentButtonClicked();
    void OnPurchaseButtonClicked();

private:
    void Close();
    int expiredRentalDress = 0;
    bool isSoldOutDress = false;  // no shop has it now: it can be bought here, but not rented
};
