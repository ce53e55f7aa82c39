#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Routine.h"

class LoginBonusItemSlot;
class Text;
class UiButton;
struct LoginBonusItem;

// A light runs over six presents, slower and slower, until it stops on the one that was won.
class SlotDrawAnimationGroup : public Component {
public:
    static constexpr int CANDIDATE_SLOT_COUNT = 6;
    Handle<UiButton> okButton;
    Handle<Text> okButtonText;
    Handle<Object> upperLoginBonusItemSlots, lowerLoginBonusItemSlots;
    Handle<LoginBonusItemSlot> loginBonusItemSlotTemplate;

    // The button can be pressed at any time and skips the animation.
    void ShowDrawAnimation(const List<Ref<LoginBonusItem>>& candidateItems, int wonSlotIndex,
                           const Action<>& onOkButtonClicked);

private:
    void InitSlots(const List<Ref<LoginBonusItem>>& candidateItems);
    void Focus(int slotIndex);
    Routine Run(int wonSlotIndex);
    List<Handle<LoginBonusItemSlot>> candidateSlots;
};
