#pragma once

#include "engine/scene/Routine.h"
#include "features/loginbonus/OfferTime.h"

class SlotDrawAnimationGroup;
struct RandomLoginBonusReceiveRes;

// The lucky draw: a press begins it, another one goes on to what was won.
class UiRandomLoginBonusDrawPopup : public Component {
public:
    Handle<Object> drawStartWindow, slotAnimationGroupParent;
    Handle<SlotDrawAnimationGroup> slotDrawAnimationGroupTemplate;

    void OnDrawStartButtonClicked();
    void OnOkButtonClicked();
    void OnBack();  // presses the current button

private:
    Routine StartDraw();
    void ShowDrawAnimation();

    OfferTime offered;
    Routine drawing;
    Ref<RandomLoginBonusReceiveRes> basicBonusReceiveRes;  // none: not drawn yet
};
