#include "features/dock/DockPopupShip.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "app/SpriteDirectory.h"
#include "core/records/DockData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "features/dock/BloomingPopup.h"
#include "features/dock/DockPopupShipCompartment.h"
#include "features/items/TimeShortenButton.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/texts/UiTextSetValueFromKey.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(DockPopupShip, Component)
FIELDS(DockPopupShip, shipMovementAnimationDuration, departedScaleFactor, jumpPower, foreGroundFadeTime,
       jumpCount, seaSprite, inTheShipSprite, background, foreGround, shipGraphics, awayPositionMarker,
       arrivedPositionMarker, dockImage, comingShip, unlockConditionText, imgBramblo, imgMinzeli, imgPeepwick,
       compartmentsParent, timeShortenWindow, compartmentTemplate, tripProgressText, timeShortenButton,
       bloomingPopup, unlockButton)
HANDLERS(DockPopupShip, OnBtnUnlock)

void DockPopupShip::OnCreated() {
    bloomingPopup->onTouchedEvent.add({this, [this] { onRewardTouched.raise(); }});
}

void DockPopupShip::Default() {
    sailing.stop();
    for (Object* each :
         {&*shipGraphics, &*comingShip, &*imgBramblo, &*imgMinzeli, &*imgPeepwick, &*compartmentsParent,
          &*timeShortenWindow, &bloomingPopup->object, &unlockConditionText->object, &unlockButton->object})
        each->hide();
    dockImage->show();
    background->sprite = seaSprite;
}

// ---- The second ship, before it comes
void DockPopupShip::LockNoUnlock(int level, int cost) {
    Default();
    comingShip->show();
    unlockConditionText->object.show();
    unlockConditionText->SetSubstitution(fillText("{0};{1:N0}", {level, cost}));
}
void DockPopupShip::LockOkUnlock(int cost) {
    Default();
    comingShip->show();
    unlockButton->object.show();
    unlockButton->SetCoins(cost);
    unlockButton->SetWord(LocalizeHolder::INSTANCE->GetText("dock_unlock_ship_button"));
}

// ---- On its way
// `away`: 0 is at the pier, 1 as far out as it can be seen.
void DockPopupShip::PlaceShip(float away, bool isFacingHome) {
    Vec2 pier = arrivedPositionMarker->position, sea = awayPositionMarker->position;
    float scale = 1 + (departedScaleFactor - 1) * away;
    shipGraphics->position = pier + (sea - pier) * away;
    shipGraphics->scale = {isFacingHome ? -scale : scale, scale};
    shipGraphics->angle = 0;
    shipGraphics->show();
}

// Rocks the ship on the waves while it stays in its place.
void DockPopupShip::Rock() {
    sailing = tween()
                  .to(shipGraphics, &Object::angle, 2.5f, 1.8f)
                  .ease(Ease::InOutQuad)
                  .to(shipGraphics, &Object::angle, -1.5f, 1.8f)
                  .ease(Ease::InOutQuad)
                  .repeat(0, true);
}

void DockPopupShip::Sail(bool home, float progress) {
    Default();
    sailing = tween()
                  .run(shipGraphics, shipMovementAnimationDuration,
                       [this, home](float part) {
                           PlaceShip(home ? 1 - part : part, home);
                           float wave = std::sin(part * float(jumpCount) * std::numbers::pi_v<float>);
                           shipGraphics->position.y += std::abs(wave) * jumpPower;
                       })
                  .ease(home ? Ease::OutCubic : Ease::InCubic);
    sailing.jump(std::clamp(progress, 0.f, 1.f) * shipMovementAnimationDuration);
}

void DockPopupShip::ShipAway(const Ship& ship) {
    Default();
    PlaceShip(1, false);
    Rock();
    timeShortenWindow->show();
    timeShortenButton->object.hide();
    tripProgressText->StartProgress(ship.departureTime, ship.arrivalTime);
}
void DockPopupShip::ShowShortenButton(const TimeShorten::InitData& hurry) {
    timeShortenButton->object.show();
    timeShortenButton->Init(hurry);
}

void DockPopupShip::ArrivedShip() {
    Default();
    PlaceShip(0, true);
    Rock();
}
void DockPopupShip::ShowReward(const PresentBoxItem& reward) {
    bloomingPopup->object.show();
    bloomingPopup->Init(SpriteDirectory::Instance()->GetPresentSprite(reward.presentType, reward.presentCode),
                        LocalizeHolder::INSTANCE->GetText("common_number", reward.presentAmount));
}

// ---- Being loaded, seen from inside
void DockPopupShip::WaitingForLoad(const Ship& ship, bool isOtherPlayer) {
    Default();
    dockImage->hide();
    background->sprite = inTheShipSprite;
    compartmentsParent->show();
    MakeCompartments(ship.items.size());
    for (int i = 0; i < ship.items.size(); ++i)
        compartments[i]->SetState(*ship.items[i], ship.items[i]->GetCompartmentState(isOtherPlayer));
}

void DockPopupShip::MakeCompartments(int count) {
    constexpr float fitIn = 3;  // the number of crates that have room at full size
    for (int i = compartments.size(); i < count; ++i) {
        auto made = instantiate(compartmentTemplate, compartmentsParent);
        made->object.name = "Compartment" + std::to_string(i);
        made->onTouchedEvent.add({this, [this, i] { onCompartmentTouched.raise(i); }});
        compartments.add(made);
    }
    for (int i = 0; i < compartments.size(); ++i) compartments[i]->object.show(i < count);
    float scale = std::min(1.f, fitIn / float(std::max(count, 1)));
    compartmentsParent->scale = {scale, scale};
}

void DockPopupShip::SetCharactersActive(bool bramblo, bool minzeli, bool peepwick) {
    imgBramblo->show(bramblo);
    imgMinzeli->show(minzeli);
    imgPeepwick->show(peepwick);
}

bool DockPopupShip::AreAnyCompartmentsAnimating() const {
    return bool(compartments.find([](auto& each) { return each->IsAnimating(); }));
}

// ---- The cover over a change
Tween DockPopupShip::FadeInForeground() {
    foreGround->object.show();
    foreGround->color.a = 0;
    return tween().to(foreGround, &Image::color, onlyAlpha(1), foreGroundFadeTime).ease(Ease::InOutCubic);
}
Tween DockPopupShip::FadeOutForeground() {
    return tween()
        .to(foreGround, &Image::color, onlyAlpha(0), foreGroundFadeTime)
        .ease(Ease::InOutCubic)
        .call({foreGround, [this] { foreGround->object.hide(); }});
}
