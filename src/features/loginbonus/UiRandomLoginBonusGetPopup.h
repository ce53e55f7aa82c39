#pragma once

#include "engine/scene/Routine.h"

class LoginBonusItemSlot;
class SlotDrawAnimationGroup;
class UiVideoButton;
struct RandomLoginBonusAddRes;
struct RandomLoginBonusReceiveRes;

// Shows what the lucky draw has brought, and offers a second present for a video. The same animation reveals
// that one, though the first draw has already decided it.
class UiRandomLoginBonusGetPopup : public Component {
public:
    Handle<LoginBonusItemSlot> receivedMainBonusSlot, arrowLeftMainBonusSlot, arrowRightMainBonusSlot,
        arrowRightAddBonusSlot;
    Handle<UiVideoButton> videoButton;
    Handle<Object> bonusGetWindow, slotDrawAnimationGroupParent;
    Handle<SlotDrawAnimationGroup> slotDrawAnimationGroupTemplate;

    void Init(const Ref<RandomLoginBonusReceiveRes>& basic);
    void OnVideoButtonClicked();
    void OnBack();

private:
    void OnVideoWatched(bool isEarned);
    Routine DrawSecond();
    void ShowAddBonusDrawAnime();
    void ShowAllReceiveCompletePopup();
    void ShowReceiveAnimation();

    Ref<RandomLoginBonusReceiveRes> basicBonusReceiveRes;
    Ref<RandomLoginBonusAddRes> addBonusReceiveRes;  // none: there is no second present yet
    Routine drawing;
};
