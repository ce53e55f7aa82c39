#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "features/items/UiPresentDetailsPanel.h"
#include "features/orders/PresentShelf.h"

class BadgeCount;
class BoxOpenAnimation;
class Image;
class UiHeartMeter;
class UiPresentArea;
class UiPresentButton;
class UiPresentDetailsPanelPopup;

// The upper part of the order page, drawn as a street: three hearts make a present, which waits on the shelf
// until the truck takes it to the player, or until the player pays to open it at once.
class OrderPresents : public Component {
public:
    Handle<UiHeartMeter> heartMeter;
    Handle<Image> imgNextPresent;
    Handle<Object> slots;
    Handle<UiPresentButton> slotTemplate;
    Handle<UiPresentArea> presentArea;
    Handle<Object> imageRushSticker;  // shown while a boost makes it cheaper to end the wait
    Ref<BadgeCount> presentArrivedBadgeCount;

    void Reload();  // shows the player's state as it is now

    // Adds the heart for an order that is about to be sent.
    struct Heart {
        bool isAdded = false, bringsPresent = false;
    };
    Heart AddHeart();
    void OnPresentAnswered();  // the answer to an order with `bringsPresent` has arrived
    void OnHeartMoveIconArrive();

    int CountFullSlots() const { return shelf.CountFull(); }
    bool HasPresentArrived() const;
    // True from the tap that opens a present until its animation is over.
    bool IsShowingPresentBoxOpenAnimation() const { return opening || beingOpened.running(); }

    void OnPresentBtnSelected(int presentId);
    void OnBtnDeliveredPresent();  // opens the present on the truck; before it arrives, describes it
    void ClosePopup();             // the one that describes a present

    void OnCreated() override;
    void OnStarted() override;

private:
    Routine Watch();
    void ShowSlots();
    void ShowTruck();
    void ShowHeartMeter();

    void TakeInWhenReady();
    Routine TakeIn();
    Tween PushToTheRight();
    Tween DropNextPresent();

    void ShowDetails(int presentId, Handle<Image> touched);
    UiPresentDetailsPanel::InitData Describe(const PresentBox& box);
    void RefreshDetails();
    void SendOff(int presentId);
    void Hurry(int presentId, std::int64_t at);
    void Open(int presentId, bool isPaid);
    Routine DoOpen(Ref<PresentBox> box, bool isPaid);

    PresentShelf shelf;
    List<Handle<UiPresentButton>> buttons;
    Handle<UiPresentDetailsPanelPopup> popup;
    Handle<BoxOpenAnimation> opening;
    Routine takingIn, beingOpened;
    bool isDiscounted = false;
};
