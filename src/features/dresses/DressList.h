#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

class BadgeCount;
class ScrollGroupContentManager;
class SpriteAnimation;
class Text;
class ThingPanels;
class UiDressUpDetailsPanel;
class UiDressupItemIcon;

// The inventory's list of dresses: first those that can be worn, then those that are in the shop. Default
// dresses aren't listed: a character wears its own when another is taken off. The characters stand above the
// list, in what they wear now, and filter it when they are touched.
class DressList : public Component {
public:
    static Handle<DressList> instance;  // none outside the main scene

    Handle<ScrollGroupContentManager> list;
    Handle<ThingPanels> panels;
    Handle<UiDressupItemIcon> dressIcon, lockedDressIcon;
    Handle<UiDressUpDetailsPanel> detailsPanel, lockedDetailsPanel;
    Handle<Text> category;
    List<Handle<SpriteAnimation>> friends;  // the characters, by their id - 1
    Handle<Object> presentButton;
    Ref<BadgeCount> numDressUpLimitedPresentBadgeCount;

    // Shows a character's new dress here and on the farm.
    void RefreshCharaDressDisplayStateOf(int charaId);
    void RefreshPresentBadge();
    void OnCharaDressPresentButtonClicked();
    void OnFriendClick(int charaId);  // shows only this character's dresses; when clicked again, all
    void OnEventAddToUICharaDress(int /*charaDressId*/, int) { Refill(); }
    void Refill();
    void RefreshLockDressList(std::int64_t /*now*/) { Refill(); }  // after the shop's dresses have changed

    void OnCreated() override;
    void OnStarted() override;

private:
    enum Band { AVAILABLE, LOCKED };
    void AddDressUpItemIcon(Band band, int charaDressId);
    void ShowOnlyChosen();
    void DressFriend(int charaId);
    void ShowDetailsPanel(const Handle<Object>& card, int charaDressId);
    void WearOrTakeOff(int charaDressId);
    Routine OfferAgain(int charaDressId);
    Routine Watch();

    int dressUpItemFilterType = 0;  // the character whose dresses are shown, by id; 0: all
};
