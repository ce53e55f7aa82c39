#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "features/items/TimeShorten.h"

class BloomingPopup;
class DockPopupShipCompartment;
class Image;
class TimeShortenButton;
class UiPriceButton;
class UiTextSetValueFromKey;
class UiTextTimeProgress;
struct PresentBoxItem;
struct Ship;
struct Sprite;

// Draws one ship's half of the harbour: an empty pier, a ship on its way, a ship with its reward, or the
// inside of a ship that is being loaded. DockPopupShipManager decides which.
class DockPopupShip : public Component {
public:
    Event<int> onCompartmentTouched;  // with the compartment's index
    Event<> onRewardTouched, onBtnUnlockShip;

    // Seconds that the ship sails from the pier into the distance, or back.
    float shipMovementAnimationDuration = 8;
    float departedScaleFactor = 0.5f, jumpPower = 10, foreGroundFadeTime = 0.25f;
    int jumpCount = 3;                       // waves on its way; each lifts the ship by `jumpPower`
    Ref<Sprite> seaSprite, inTheShipSprite;  // backgrounds
    Handle<Image> background, foreGround;
    Handle<Object> shipGraphics, awayPositionMarker, arrivedPositionMarker;
    Handle<Object> dockImage, comingShip;
    Handle<UiTextSetValueFromKey> unlockConditionText;
    Handle<Object> imgBramblo, imgMinzeli, imgPeepwick;
    Handle<Object> compartmentsParent, timeShortenWindow;
    Handle<DockPopupShipCompartment> compartmentTemplate;
    Handle<UiTextTimeProgress> tripProgressText;
    Handle<TimeShortenButton> timeShortenButton;
    Handle<BloomingPopup> bloomingPopup;
    Handle<UiPriceButton> unlockButton;

    // ---- What it shows; `progress` of a movement is from 0 to 1
    void Default();                          // an empty pier
    void LockNoUnlock(int level, int cost);  // can't be bought before this level; then for these coins
    void LockOkUnlock(int cost);
    void ShipDeparting(float progress) { Sail(false, progress); }
    void ShipArriving(float progress) { Sail(true, progress); }
    void ShipAway(const Ship& ship);
    void ShowShortenButton(const TimeShorten::InitData& hurry);
    void ArrivedShip();
    void ShowReward(const PresentBoxItem& reward);
    void WaitingForLoad(const Ship& ship, bool isOtherPlayer);
    void SetCharactersActive(bool bramblo, bool minzeli, bool peepwick);
    // Covers the ship's part with the sea, so that its scene can change unseen, and uncovers it again.
    Tween FadeInForeground();
    Tween FadeOutForeground();

    const List<Handle<DockPopupShipCompartment>>& GetCompartments() const { return compartments; }
    bool AreAnyCompartmentsAnimating() const;

    void OnBtnUnlock() { onBtnUnlockShip.raise(); }
    void OnCreated() override;

private:
    void Sail(bool home, float progress);
    void PlaceShip(float away, bool isFacingHome);
    void Rock();
    void MakeCompartments(int count);

    List<Handle<DockPopupShipCompartment>> compartments;
    Tween sailing;
};
