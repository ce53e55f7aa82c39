#pragma once

#include "engine/scene/Routine.h"
#include "features/loginbonus/OfferTime.h"

class Image;
class LoginBonusItemSlot;
class Text;
struct LoginBonus;
struct LoginBonusItem;
struct LoginBonusItemTransformData;
struct PresentBoxItem;

// A login calendar with a present for each day. It closes only when today's present is taken, or can't
// be taken any more.
class UiLoginBonusPopup : public Component {
public:
    Handle<Image> topImage, backgroundImage, titleRibbon;
    Handle<Text> titleText, periodText;
    Handle<Object> popupWindow, upperLoginBonusItemSlots, lowerLoginBonusItemSlots;
    Handle<LoginBonusItemSlot> loginBonusItemSlotTemplate;

    void Init(const LoginBonus& loginBonus);
    void OnBtnOkClickInternal();

private:
    void ShowSkin(int headerId);
    void ShowDays(const LoginBonus& loginBonus);
    Routine Receive();
    // Opens the box or lets the present fly, and then shows the next calendar that has a present.
    static void ShowReward(const Ref<LoginBonusItem>& received, const List<Ref<PresentBoxItem>>& boxItems,
                           const LoginBonusItemTransformData& instead);

    int loginBonusId = 0;
    Handle<LoginBonusItemSlot> todaysSlot;
    OfferTime offered;
    Routine receiving;
};
